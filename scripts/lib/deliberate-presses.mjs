function datePressesLater() {
  window.addEventListener(
    'click',
    (event) => {
      const isDoubleClick = event.detail > 1 && event.pointerType === 'mouse';
      if (!isDoubleClick) Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + 1000 });
    },
    { capture: true },
  );
}

/**
 * Scripts press faster than people do, and the app ignores the second half of a double tap. With this, only a double click
 * by mouse looks like one.
 * @param {import('@playwright/test').BrowserContext} context
 */
export async function pressDeliberately(context) {
  await context.addInitScript(datePressesLater);
}
