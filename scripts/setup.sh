# Installs what building and playing need. Sourced by ./play and ./test; silent when nothing is missing.
packages=(
  g++ cmake ninja-build ccache pkg-config
  libglfw3-dev libepoxy-dev libopenal-dev libsndfile1-dev libfluidsynth-dev timgm6mb-soundfont
  libfreetype-dev libpng-dev zlib1g-dev libgl1-mesa-dri
  libgtest-dev libgmock-dev libbenchmark-dev xvfb xauth
)

if command -v apt-get >/dev/null; then
  installed=" $(dpkg-query -W -f='${db:Status-Status}:${Package} ' "${packages[@]}" 2>/dev/null || true)"
  missing=()
  for package in "${packages[@]}"; do
    [[ $installed == *" installed:$package "* ]] || missing+=("$package")
  done
  if [[ ${#missing[@]} -gt 0 ]]; then
    echo "Installing: ${missing[*]}"
    as_root=()
    [[ $EUID -eq 0 ]] || as_root=(sudo)
    "${as_root[@]}" apt-get update -qq
    DEBIAN_FRONTEND=noninteractive "${as_root[@]}" apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
  fi
elif ! pkg-config --exists glfw3 epoxy openal sndfile fluidsynth freetype2 libpng zlib 2>/dev/null; then
  echo "This system's package manager is not known here. Please install a C++20 compiler, CMake 3.25, Ninja,"
  echo "pkg-config, GLFW 3, libepoxy, OpenAL Soft, libsndfile, FluidSynth with a General MIDI sound font,"
  echo "FreeType, libpng, zlib, GoogleTest, Google Benchmark and Xvfb, then run this again."
  exit 1
fi

# Configures and builds one preset; what the configuration says is only of interest when it fails.
build() {
  local preset=$1 log
  shift
  log=$(cmake --preset "$preset" 2>&1) || { echo "$log"; return 1; }
  cmake --build --preset "$preset" "$@"
}
