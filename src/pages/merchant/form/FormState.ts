// The values of a form, and whether they have unsaved changes.
import type { Component } from 'react';

export class FormState<Form extends object> {
  /** The values last loaded or saved. */
  saved: Form;
  /** Counts how often the form was refilled. As `key` of the fields it makes them show the new values. */
  fillings = 0;

  constructor(public values: Form) {
    this.saved = values;
  }

  begin(values: Form) {
    this.values = values;
    this.saved = values;
    this.fillings += 1;
  }

  /** For typed values, which the field itself shows. */
  set(part: Partial<Form>) {
    this.values = { ...this.values, ...part };
  }

  /** For chosen values, which the screen has to render. */
  choose(screen: Pick<Component, 'forceUpdate'>, part: Partial<Form>) {
    this.set(part);
    screen.forceUpdate();
  }

  get isChanged() {
    return JSON.stringify(this.values) !== JSON.stringify(this.saved);
  }
}
