export const tradeNo = () => String(Date.now()) + Math.random().toString().slice(2, 10);
