// Orders in tabs by their state. A search lies over the header on demand, and ends with the tab that it was made in.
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
  /** An order is about to be opened. */
  onReset(): void;
}

interface Props {
  navigation: WayBack;
  title: string;
  tabs: readonly string[];
  /** The tab that shows at first. */
  index: number;
  /** By the place of the tab. */
  counts: readonly number[];
  /** The highest count that is told. */
  most?: number;
  /** Orders that went back. */
  returned: number;
  onReturned(): void;
  /** Draws the list of a tab, once. */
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

  /** Loads the tab on show again. What is searched for stays until the search is closed. */
  refresh() {
    if (this.state.isSearching) this.list?.reload();
    else this.list?.refresh();
  }

  private readonly closeSearch = () => this.setState({ isSearching: false });

  private readonly cancelSearch = () => {
    this.closeSearch();
    if (this.list?.isWhole() === false) this.list.refresh();
  };

  /** A list that comes back into sight may have been changed from another tab. */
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
