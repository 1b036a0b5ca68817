/** Plays a short sound of the app. `sound` is the result of `require`. */
export async function playEffect(sound: string | number): Promise<void> {
  await new Audio(String(sound)).play();
}
