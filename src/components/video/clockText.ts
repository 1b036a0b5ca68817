const twoDigits = (value: number) => String(value).padStart(2, '0');

/** A length of time as a player shows it: 03:05, or 1:02:09. */
export function clockText(seconds: number) {
  const whole = Math.max(0, Math.floor(seconds));
  const hours = Math.floor(whole / 3600);
  const rest = `${twoDigits(Math.floor(whole / 60) % 60)}:${twoDigits(whole % 60)}`;
  return hours ? `${hours}:${rest}` : rest;
}
