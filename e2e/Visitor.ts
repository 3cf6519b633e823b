import type { Locator, Page } from '@playwright/test';
import { expect } from './fixtures';

type Name = string | RegExp;
type Role = Parameters<Page['getByRole']>[0];

export type Hands = {
  /** Presses a control on the way: a tab, a row, a tile. */
  press: (control: Locator) => Promise<void>;
  /** Presses the button that ends a form. */
  submit: (control: Locator) => Promise<void>;
};

/** Someone who uses the app by its controls alone, and sees only the screen in front. */
export class Visitor {
  constructor(
    readonly page: Page,
    readonly hands: Hands,
  ) {}

  /** Tabs that were visited stay in the page, behind the open one. */
  private inFront = (elements: Locator) => elements.and(this.page.locator(':not([inert] *):visible')).first();

  getPath = () => new URL(this.page.url()).pathname;

  find = (role: Role, name: Name) => this.inFront(this.page.getByRole(role, { name, exact: true }));

  text = (text: Name) => this.inFront(this.page.getByText(text));

  press = (name: Name, role: Role = 'button') => this.hands.press(this.find(role, name));

  submit = (name: Name) => this.hands.submit(this.find('button', name));

  fill = (label: string, text: string) => this.inFront(this.page.getByLabel(label, { exact: true })).fill(text);

  async openTab(name: string): Promise<void> {
    const path = await this.find('tab', name).getAttribute('href');
    await this.press(name, 'tab');
    if (path) await expect.poll(this.getPath).toBe(path);
  }

  sees = (text: Name) => expect(this.text(text)).toBeVisible();

  async seesButtons(...names: Name[]): Promise<void> {
    for (const name of names) await expect(this.find('button', name)).toBeVisible();
  }

  /** Presses a button that leads to another screen, and waits for that. Gives the path that was left. */
  async open(name: Name, path?: RegExp): Promise<string> {
    await this.seesButtons(name);
    const from = this.getPath();
    await this.press(name);
    await expect(this.page).toHaveURL(({ pathname }) => pathname !== from && (path?.test(pathname) ?? true));
    return from;
  }

  async goBack(screens = 1): Promise<void> {
    for (let left = screens; left > 0; left--) await this.open('Go back');
  }

  /** Opens a screen, does `meanwhile` there, and comes back by its own button. */
  async lookInto(name: Name, path: RegExp, meanwhile?: () => Promise<unknown>): Promise<void> {
    const from = await this.open(name, path);
    await meanwhile?.();
    await this.goBack();
    expect(this.getPath()).toBe(from);
  }
}
