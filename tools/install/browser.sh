#!/bin/sh
# Installs Chromium and a Chinese font for the journeys, if they are missing and the system has apt-get.
set -eu

has_browser() {
  [ -n "${CHROMIUM:-}" ] && return 0
  for name in chromium-headless-shell chromium chromium-browser google-chrome google-chrome-stable; do
    command -v "$name" >/dev/null && return 0
  done
  return 1
}
has_font() {
  ! command -v fc-list >/dev/null || [ -n "$(fc-list :lang=zh-cn family)" ]
}

if has_browser && has_font; then
  echo 'Chromium is here'
  exit 0
fi
if ! command -v apt-get >/dev/null; then
  has_browser && exit 0
  echo 'The journeys need Chromium: install it, or name its path in the setting CHROMIUM.' >&2
  exit 1
fi
as_root=''
[ "$(id -u)" = 0 ] || as_root='sudo'
$as_root apt-get update -q
install() {
  DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y -q --no-install-recommends "$@"
}
# The headless shell is faster, but not every release has this package.
install chromium-headless-shell fonts-noto-cjk || install chromium fonts-noto-cjk
