# shellcheck shell=bash
# What the commands at the root share.
set -euo pipefail
root=${BASH_SOURCE[0]%/tools/shell/common.sh}
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en MSBUILDDISABLENODEREUSE=1

fail() {
    echo "$*" >&2
    exit 1
}

# run PROJECT PROGRAM [WORD ...]: becomes that program, built anew if a source has changed.
run() {
    local project=$root/$1 program=$2 builds=$root/artifacts/run/$2
    shift 2
    up_to_date || publish
    DOTNET_ROOT=$builds/latest/dotnet exec "$builds/latest/$program" "$@"
}

up_to_date() {
    [[ -e $builds/latest && $(list_sources) == "$(< "$builds/latest/sources")" ]]
}

# What the back end reads where it lies needs no new build.
list_sources() {
    find "$root"/{src,content,tools/pictures,Directory.*,global.json} "${project%/*}" \
        -path "$root/content/backend" -prune -o -type f -printf '%T@ %p\n'
}

# Every build has a folder of its own, so that a program that still runs keeps its files.
publish() (
    need_sdk
    lock_builds
    if up_to_date; then exit; fi # Another start has built it meanwhile.

    echo "Building $program ..." >&2
    mkdir -p "$builds"
    build=$(mktemp -d "$builds/XXXXXX")
    list_sources > "$build/sources"
    ln -s "$(dirname "$(readlink -f "$(command -v dotnet)")")" "$build/dotnet"
    dotnet publish "$project" --output "$build" --verbosity quiet >&2 9>&- || fail "$program can't be built."
    ln -sfn "$build" "$builds/latest"

    running=$(readlink /proc/[0-9]*/exe || true)
    for old in "$builds"/*/; do
        [[ $old -ef $build || $running == *"$old"* ]] || rm -rf "$old"
    done
)

# Waits until no other build runs. Whatever stays behind after a build (compiler servers) must be started with
# 9>&-, or it keeps the lock.
lock_builds() {
    mkdir -p "$root/artifacts"
    exec 9> "$root/artifacts/lock"
    flock 9
}

need_sdk() {
    command -v dotnet > /dev/null || fail 'The .NET 10 SDK is missing, or its "dotnet" is not on the PATH.'
    need_packages ca-certificates 'libicu[0-9][0-9]' tzdata
    if [[ ! -w ${HOME-} ]]; then
        export HOME=$root/artifacts/home
        mkdir -p "$HOME"
    fi
    (cd "$root" && dotnet --version) &> /dev/null ||
        fail 'Velloran needs the .NET 10 SDK, and "dotnet --version" fails in its folder.'
}

# What SDL opens at run time for a window under X11 or Wayland, with OpenGL.
need_window_packages() {
    local checked=$root/artifacts/window
    [[ $checked -nt ${BASH_SOURCE[0]} ]] && return
    need_packages libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 \
        libwayland-cursor0 libwayland-egl1 libxkbcommon0 libegl1 libgl1
    install -D /dev/null "$checked"
}

# Installs those of the Debian packages that are missing.
need_packages() {
    command -v dpkg-query > /dev/null || return 0
    local each missing=() as_root=()
    for each in "$@"; do
        dpkg-query --show --showformat '${db:Status-Status}\n' "$each" 2> /dev/null | grep -qx installed ||
            missing+=("$each")
    done
    ((${#missing[@]} > 0)) || return 0

    local problem="Please install these Debian packages: ${missing[*]}"
    if ((EUID != 0)); then
        command -v sudo > /dev/null || fail "$problem"
        as_root=(sudo)
    fi
    echo "Installing ${missing[*]} ..." >&2
    "${as_root[@]}" apt-get update -qq || true
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qq --no-install-recommends \
        -o DPkg::Lock::Timeout=300 "${missing[@]}" > /dev/null || fail "$problem"
}
