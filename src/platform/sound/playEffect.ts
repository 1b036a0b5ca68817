/** Plays a short sound of the app, which `require` returns. */
export async function playEffect(sound: string | number): Promise<void> {
  await new Audio(String(sound)).play();
}
