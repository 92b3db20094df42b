const outcomes: Record<number, string> = { 2: '付款成功，请返回应用', 3: '付款失败，请返回应用' }

const choices = `<form method="post">
  <button name="outcome" value="paid">确认付款</button>
  <button name="outcome" value="failed" class="plain">余额不足</button>
</form>`

/** What the payer sees in place of his payment app: he pays, fails, or goes back without doing either. */
export const payerPage = ({ amount, status }: { amount: number; status: number }) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>模拟付款</title>
<style>
  body{margin:0;padding:48px 24px;font:16px/1.6 system-ui,sans-serif;color:#1b2430;text-align:center}
  button{display:block;width:100%;min-height:44px;margin-top:12px;border:0;border-radius:22px;background:#0f6eea;color:#fff;font:inherit}
  .plain{background:#e8f1fe;color:#0f6eea}
</style>
<p>模拟付款</p><h1>¥ ${amount.toFixed(2)}</h1>
${outcomes[status] ? `<p>${outcomes[status]}</p>` : choices}`
