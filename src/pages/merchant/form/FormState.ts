// What the user makes of a form.
import type { Component } from 'react';

export class FormState<Form extends object> {
  /** As the server has it, or as it began: there is nothing in it to lose. */
  saved: Form;
  /** How often it has begun anew. As the `key` of the fields it has them take the new values. */
  fillings = 0;

  constructor(public values: Form) {
    this.saved = values;
  }

  begin(values: Form) {
    this.values = values;
    this.saved = values;
    this.fillings += 1;
  }

  /** For what is typed: a field shows it by itself. */
  set(part: Partial<Form>) {
    this.values = { ...this.values, ...part };
  }

  /** For what is chosen: its screen has to show it. */
  choose(screen: Pick<Component, 'forceUpdate'>, part: Partial<Form>) {
    this.set(part);
    screen.forceUpdate();
  }

  get isChanged() {
    return JSON.stringify(this.values) !== JSON.stringify(this.saved);
  }
}
