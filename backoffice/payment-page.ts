import type { Context, Hono } from 'hono';
import type { Cipher } from './cipher.ts';
import type { Payment, PaymentEnd } from './world/payments.ts';
import type { World } from './world/world.ts';

const ends: Record<PaymentEnd, [button: string, result: string]> = {
  paid: ['Pay', 'Your payment has been received.'],
  pending: ['Pay by bank transfer', 'We wait for the money from your bank.'],
  refused: ['Decline', 'The payment was not made.'],
};

const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
  <meta charset="utf-8">
  <title>Payment</title>
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <link rel="stylesheet" href="/page.css">
</head>
<body>
  <header><img src="/assets/logo.svg" alt="" width="32" height="32">Velmora payments</header>
  <main>
  <h1>${title}</h1>
${content}
  </main>
</body>
</html>`;

/** Asks the app to drop the status of an earlier payment. */
const forget = `  <script>localStorage.setItem('prereqstatus', 'new')</script>`;

/** What there is to pay, and the ways in which it can end. */
function choices({ title, amount }: Payment, text: string): string {
  const buttons = Object.entries(ends).map(([end, [button]]) => `    <button name="end" value="${end}">${button}</button>`);
  return `  <p>${title}</p>
  <p class="amount">${amount}</p>
  <form method="post" action="/MobileAppPG/Pay">
    <input type="hidden" name="payment" value="${text}">
${buttons.join('\n')}
  </form>
`;
}

/**
 * The page on which members pay online. Its last page goes on writing the status, since the app may clear it after each load. A
 * payment by bank login begins with a page that leads on by itself.
 */
export function servePaymentPage(app: Hono, cipher: Cipher, world: () => World): void {
  const asked = (context: Context) => {
    const [, text = ''] = context.req.url.split('?pgString=');
    return { text, payment: world().payments.find(cipher.decipher(text)) };
  };
  const gone = (context: Context) => context.html(page('This payment has ended', '  <p>Go back to the app and try again.</p>'), 404);

  app.get('//MobileAppPG/InitializeOnlinePayment', (context) => {
    const { text, payment } = asked(context);
    if (!payment) return gone(context);
    if (!payment.byBank) return context.html(page('Pay online', choices(payment, text) + forget));
    const leadOn = `  <script>setTimeout(() => location.replace('/MobileAppPG/Bank?pgString=${text}'), 1000)</script>`;
    return context.html(page('One moment', `  <p>You are on your way to your bank.</p>\n${forget}\n${leadOn}`));
  });

  app.get('/MobileAppPG/Bank', (context) => {
    const { text, payment } = asked(context);
    return payment ? context.html(page('Your bank', choices(payment, text))) : gone(context);
  });

  app.post('/MobileAppPG/Pay', async (context) => {
    const { payment, end } = await context.req.parseBody<{ payment: string; end: PaymentEnd }>();
    const status = Object.hasOwn(ends, end) ? world().payments.finish(cipher.decipher(payment) ?? '', end) : undefined;
    if (status === undefined) return gone(context);
    const script = `  <script>setInterval(() => localStorage.setItem('reqstatus', '${cipher.encipher(status)}'), 1000)</script>`;
    return context.html(page(ends[end][1], `  <p>You will be back in the app in a moment.</p>\n${script}`));
  });
}
