#!/usr/bin/env bash
# Looks into the game without a window; without arguments it lists what there is.
source "$(dirname "$(readlink -f "$0")")/tools/shell/common.sh"

run tools/tool Tool "$@"
