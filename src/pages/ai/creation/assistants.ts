/** An assistant of the catalogue. */
export interface AiAssistant {
  uuid?: string;
  nickname?: string;
  ico?: string;
  /** A short text under the name. */
  placeholder?: string;
}
