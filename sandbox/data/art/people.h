// Bodies, and the joints that all layers of a person are painted from, each on a whole cell of 98 x 90.
#pragma once
#include <array>

#include "sandbox/data/art/shapes.h"

namespace pavrek::sandbox {

enum Frame { Stand, Walk1, Walk2, Walk3, Walk4, Attack1, Attack2, Shoot, Cast, Seat, Sit, FrameCount };

// Facing DOWN a person looks to the lower left and is seen from the front, facing LEFT to the upper left and
// from behind. The program mirrors the other two directions.
struct View {
  bool male = false, left = false;
  int frame = Stand;

  bool sits() const { return frame == Seat || frame == Sit; }
};

inline constexpr int cellWidth = 98, cellHeight = 90;
inline constexpr Point cellGround{49, 74};  // the centre of the person's tile

// Top left corner of the 13 x 14 box of the head. Hair, hat and face of an emote are drawn at just these
// places.
Point headBox(View);

struct Pose {
  Point head, neck, hip;
  Point weaponShoulder, weaponElbow, weaponHand;  // the arm further away
  Point shieldShoulder, shieldElbow, shieldHand;
  Point nearKnee, nearFoot, farKnee, farFoot;
  double weaponAngle = 0;  // degrees, 0 = right, 90 = down
};
Pose pose(View);

enum class Mood {
  Happy,
  Depressed,
  Sad,
  Angry,
  Confused,
  Surprised,
  Hearts,
  Moon,
  Suicidal,
  Embarrassed,
  Drunk,
  Playful,
  Count,
  Calm
};

Picture body(View, const Ramp& skin, Mood = Mood::Calm);
Picture moodIcon(Mood);  // a round face in the middle of 32 x 27

}  // namespace pavrek::sandbox
