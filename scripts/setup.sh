# Installs what building and playing need and, when sourced with "tests", what the tests need besides. Silent when
# nothing is missing.

# Each need: the program, or the library with its .pc, by which it is known, and its Debian package.
needs=(
  c++:g++ cmake:cmake ninja:ninja-build pkg-config:pkg-config
  glfw3.pc:libglfw3-dev epoxy.pc:libepoxy-dev openal.pc:libopenal-dev sndfile.pc:libsndfile1-dev
  fluidsynth.pc:libfluidsynth-dev freetype2.pc:libfreetype-dev libpng.pc:libpng-dev zlib.pc:zlib1g-dev
  soundfonts/*.sf2:timgm6mb-soundfont
)
[[ $1 != tests ]] || needs+=(
  ccache:ccache gtest.pc:libgtest-dev gmock.pc:libgmock-dev benchmark.pc:libbenchmark-dev xvfb-run:xvfb xauth:xauth
)

is_here() {
  case $1 in
    *.pc) pkg-config --exists "${1%.pc}" ;;
    *.sf2) [[ $(find /usr/{,local/}share/sound* -name "*.sf[23]") ]] ;;
    *) command -v "$1" ;;
  esac &>/dev/null
}

missing=()
packages=()
for need in "${needs[@]}"; do
  is_here "${need%:*}" || { missing+=("${need%:*}"); packages+=("${need#*:}"); }
done

if [[ ${#missing[@]} -gt 0 ]]; then
  if ! command -v apt-get >/dev/null; then
    echo "Not found on this system: ${missing[*]}"
    echo "Please install them, then run this again. The .pc files belong to the libraries' development packages, the"
    echo "General MIDI sound font to /usr/share/soundfonts or /usr/local/share/soundfonts."
    exit 1
  fi
  install="apt-get update -qq && apt-get install -y -qq --no-install-recommends ${packages[*]}"
  echo "Installing: ${packages[*]}"
  as_root=()
  [[ $EUID -eq 0 ]] || as_root=(sudo)
  if ! "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive sh -c "$install" >/dev/null; then
    echo "That did not work. An administrator has to run this line:"
    echo "  $install"
    exit 1
  fi
fi

# Configures and builds one preset; what the configuration says is only of interest when it fails.
build() {
  local preset=$1 log
  shift
  log=$(cmake --preset "$preset" 2>&1) || { echo "$log"; return 1; }
  cmake --build --preset "$preset" "$@"
}
