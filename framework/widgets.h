// All widgets.
#pragma once

#include "framework/button.h"
#include "framework/image.h"
#include "framework/label.h"
#include "framework/scroll_pane.h"
#include "framework/slider.h"
#include "framework/text_field.h"
