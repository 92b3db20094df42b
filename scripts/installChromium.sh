#!/usr/bin/env bash
# Installs the walks' browser, and fonts with Chinese characters, on a Debian machine as root.
set -euo pipefail
export DEBIAN_FRONTEND=noninteractive LC_ALL=C

# Another program may be installing packages. `install` waits for it by itself, `update` gives up at once.
for _ in {1..60}; do
  said=$(apt-get update --quiet 2>&1) && break
  echo "$said"
  [[ $said == *'Could not get lock'* ]] || break
  sleep 5
done
apt-get install --yes --quiet --no-install-recommends -o DPkg::Lock::Timeout=300 chromium-headless-shell fonts-noto-cjk
