#!/bin/bash
# Looks into the game without a window; without arguments it lists what there is.
here=$(readlink -f "$0")
source "${here%/*}/tools/shell/common.sh"

run tools/tool Tool "$@"
