/** What a list of records shows while it has none. */
export const recordsLook = {
  ListLoadDataText: '加载中',
  ListEmptyComponentText: '暂无相关记录',
  ListLoadComponentIcon: { name: 'icon-df-diy-empty-order', width: 80, style: null },
};
