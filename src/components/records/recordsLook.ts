/** The props that all lists of records share. */
export const recordsLook = {
  recycles: true,
  ListLoadDataText: '加载中',
  ListEmptyComponentText: '暂无相关记录',
  ListLoadComponentIcon: { name: 'icon-df-diy-empty-order', width: 80, style: null },
};
