import type { Context, Hono } from 'hono';
import type { Cipher } from './cipher.ts';
import type { PaymentEnd } from './world/payments.ts';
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
  <h1>${title}</h1>
${content}
</body>
</html>`;

/**
 * The page on which members pay online. Its first page asks the app to forget the status of an earlier payment; its last one
 * goes on writing the status, since the app may clear it after each load.
 */
export function servePaymentPage(app: Hono, cipher: Cipher, world: () => World): void {
  const gone = (context: Context) => context.html(page('This payment has ended', '  <p>Go back to the app and try again.</p>'), 404);

  app.get('//MobileAppPG/InitializeOnlinePayment', (context) => {
    const [, text = ''] = context.req.url.split('?pgString=');
    const payment = world().payments.find(cipher.decipher(text));
    if (!payment) return gone(context);
    const buttons = Object.entries(ends).map(([end, [button]]) => `    <button name="end" value="${end}">${button}</button>`);
    const content = `  <p>${payment.title}</p>
  <p class="amount">${payment.amount}</p>
  <form method="post" action="/MobileAppPG/Pay">
    <input type="hidden" name="payment" value="${text}">
${buttons.join('\n')}
  </form>
  <script>localStorage.setItem('prereqstatus', 'new')</script>`;
    return context.html(page('Pay online', content));
  });

  app.post('/MobileAppPG/Pay', async (context) => {
    const { payment, end } = await context.req.parseBody<{ payment: string; end: PaymentEnd }>();
    const status = Object.hasOwn(ends, end) ? world().payments.finish(cipher.decipher(payment) ?? '', end) : undefined;
    if (status === undefined) return gone(context);
    const script = `  <script>setInterval(() => localStorage.setItem('reqstatus', '${cipher.encipher(status)}'), 1000)</script>`;
    return context.html(page(ends[end][1], `  <p>You will be back in the app in a moment.</p>\n${script}`));
  });
}
