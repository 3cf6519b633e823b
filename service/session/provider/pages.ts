import { html, raw } from 'hono/html';
import type { ProviderId } from './client';

export type ExistingAccount = { name: string; email: string };

const providers = {
  google: { name: 'Google', accent: '#3b6fe0', mark: 'G' },
  apple: { name: 'Apple', accent: '#1d1d1f', mark: 'A' },
} as const;

const style = raw(`
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif; --line: #8883; --soft: #8881; }
  * { box-sizing: border-box; }
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; padding: 24px; }
  main { width: 100%; max-width: 380px; }
  .mark { width: 48px; height: 48px; border-radius: 14px; display: grid; place-items: center; color: #fff;
    background: var(--accent); font-weight: 700; font-size: 22px; }
  h1 { font-size: 24px; line-height: 1.25; margin: 20px 0 4px; }
  h2 { font-size: 14px; font-weight: 600; margin: 28px 0 8px; opacity: .7; }
  p { margin: 0; opacity: .7; }
  button, input { font: inherit; width: 100%; min-height: 48px; border-radius: 12px; border: 1px solid var(--line);
    padding: 10px 16px; background: transparent; color: inherit; }
  .account { display: block; text-align: left; margin-bottom: 8px; cursor: pointer; }
  .account:hover { background: var(--soft); }
  .account small { display: block; opacity: .7; }
  .new { background: var(--accent); border-color: #fff3; color: #fff; font-weight: 600; margin-top: 8px; cursor: pointer; }
`);

/** Where one picks who signs in: someone whom the service knows already, or a new address. */
export function signInPage(
  provider: ProviderId,
  request: Partial<Record<string, string>>,
  accounts: ExistingAccount[],
) {
  const { name, accent, mark } = providers[provider];
  const kept = Object.entries(request).map(
    ([key, value]) => html`<input type="hidden" name="${key}" value="${value}" />`,
  );
  const newEmail = `new-${Date.now().toString(36)}@${provider}.test`;
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>Sign in with ${name}</title>
        <style>
          ${style}
        </style>
      </head>
      <body style="--accent: ${accent}">
        <main>
          <div class="mark" aria-hidden="true">${mark}</div>
          <h1>Sign in with ${name}</h1>
          <p>to continue to Vellumtrove. This page stands in for ${name} on this computer.</p>
          <form>
            ${kept}
            <h2>Existing account</h2>
            ${accounts.map(
              (account) =>
                html`<button class="account" name="email" value="${account.email}">
                  ${account.name}<small>${account.email}</small>
                </button>`,
            )}
          </form>
          <form>
            ${kept}
            <h2><label for="email">New account</label></h2>
            <input id="email" name="email" type="email" required value="${newEmail}" />
            <button class="new">Continue as new account</button>
          </form>
        </main>
      </body>
    </html>`;
}

/** Hands the answer back as a form, the way Apple does. */
export function submitPage(action: string, fields: Record<string, string>) {
  return html`<!doctype html>
    <title>Signing in</title>
    <form method="post" action="${action}">
      ${Object.entries(fields).map(([key, value]) => html`<input type="hidden" name="${key}" value="${value}" />`)}
    </form>
    <script>
      document.forms[0].submit();
    </script>`;
}
