/** Plays a short sound of the app, by what `require` gives for it. */
export async function playEffect(sound: string | number): Promise<void> {
  await new Audio(String(sound)).play();
}
