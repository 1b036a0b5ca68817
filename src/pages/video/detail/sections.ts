// The sections of a course's page, and where each starts.
export const SECTIONS = ['课程列表', '导师介绍', '课程介绍'];

/** In px. A section counts as reached a little before it is at the top. */
const EARLY = 5;

/** Scroll offset of a section. `heights` are those of the card and of the sections before it. */
export const offsetOf = (section: number, heights: readonly number[]) =>
  heights.slice(0, section + 1).reduce((sum, height) => sum + height, 0);

export const sectionAt = (offset: number, heights: readonly number[]) =>
  [1, 2].filter((section) => Math.floor(offset) > offsetOf(section, heights) - EARLY).length;
