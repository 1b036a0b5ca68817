// Lists of orders in a tab for each state. A search applies to the selected tab, and ends when the tab changes.
import { Component, type ReactElement, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { between } from '@/utils/between';

import { OrderTabs } from '../tabs/OrderTabs';
import type { PagedOrdersHandle } from './PagedOrders';
import { OrdersHeader } from './OrdersHeader';

interface ListProps {
  ref: Ref<PagedOrdersHandle>;
  /** Called before an order opens. */
  onReset(): void;
}

interface Props {
  navigation: WayBack;
  title: string;
  tabs: readonly string[];
  /** The tab that is selected first. */
  index: number;
  /** Number of orders in each tab. */
  counts: readonly number[];
  /** A higher count is shown as this number with a "+". */
  most?: number;
  /** Number of orders in after-sales service. */
  returned: number;
  onReturned(): void;
  /** Called once for each tab. */
  renderList(tab: number, list: ListProps): ReactElement;
}

interface State {
  index: number;
  isSearching: boolean;
}

export class OrdersPage extends Component<Props, State> {
  override state: State = {
    index: between(this.props.index, 0, this.props.tabs.length - 1),
    isSearching: false,
  };

  private readonly lists: (PagedOrdersHandle | null)[] = [];

  private get list() {
    return this.lists[this.state.index];
  }

  /** Reloads the selected tab, and keeps the results of an open search. */
  refresh() {
    if (this.state.isSearching) this.list?.reload();
    else this.list?.refresh();
  }

  private readonly closeSearch = () => this.setState({ isSearching: false });

  private readonly cancelSearch = () => {
    this.closeSearch();
    if (this.list?.isWhole() === false) this.list.refresh();
  };

  /** Reloads the tab, since its orders may have changed in another one. */
  private readonly showTab = (index: number) => {
    this.setState({ index, isSearching: false });
    this.lists[index]?.refresh();
  };

  private readonly renderList = (tab: number) =>
    this.props.renderList(tab, {
      ref: (list) => {
        this.lists[tab] = list;
      },
      onReset: this.closeSearch,
    });

  override render() {
    const { navigation, title, counts, most, returned, onReturned } = this.props;
    return (
      <View style={styles.page}>
        <OrdersHeader
          navigation={navigation}
          title={title}
          returned={returned}
          onReturned={onReturned}
          isSearching={this.state.isSearching}
          onOpenSearch={() => this.setState({ isSearching: true })}
          onCancelSearch={this.cancelSearch}
          onSearch={(word) => this.list?.search(word)}
        />
        <OrderTabs
          titles={this.props.tabs}
          renderList={this.renderList}
          index={this.state.index}
          counts={counts}
          most={most}
          onIndexChange={this.showTab}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.panel } });
