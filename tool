#!/usr/bin/env bash
# Runs one of the programs in tools/, compiled when it has changed: ./tool looks. Without a name it lists them.
set -euo pipefail
cd "$(dirname "$0")"
source tools/machine
program=$(built Tools)
exec "$program" "$@"
