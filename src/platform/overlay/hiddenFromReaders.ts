/** For phones. Browsers ignore these props: there `shutOutBelow` also limits the screen reader. */
export const hiddenFromReaders = (isHidden: boolean) =>
  ({
    accessibilityElementsHidden: isHidden,
    importantForAccessibility: isHidden ? 'no-hide-descendants' : 'auto',
    // Otherwise the content would be detached for a moment whenever `isHidden` changes.
    collapsable: false,
  }) as const;
