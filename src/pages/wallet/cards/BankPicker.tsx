// The first page of binding a card: the banks that the payment processor supports, with a search.
import { Component, createContext, type ReactNode, useContext, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ScreenNavigation } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { SearchableHeader } from '@/components/search/SearchableHeader';
import {
  RefreshList,
  type RefreshListModel,
  type RefreshListProps,
} from '@/components/RefreshList';

import { type BankCatalog, bankCatalog, type BankCatalogEntry } from './cardRecords';

interface State {
  /** null until loaded. */
  catalog: BankCatalog | null;
  search: string;
}

interface Shown extends State {
  /** Returns false after a failure, which is already reported. */
  load(): Promise<boolean>;
}

const CatalogContext = createContext<Shown | null>(null);

interface PickerProps {
  title: string;
  /** Theme of the header. */
  theme?: string;
  navigation: ScreenNavigation;
  children: ReactNode;
}

export class BankPicker extends Component<PickerProps, State> {
  override state: State = { catalog: null, search: '' };

  private readonly load = async () => {
    const catalog = await loadFor(this, 'huifu_get_quick_bank_list', {}, bankCatalog);
    if (catalog) this.setState({ catalog });
    return Boolean(catalog);
  };

  private readonly onSearch = (search: string) => this.setState({ search });

  override render() {
    const { title, theme, navigation, children } = this.props;
    return (
      <View style={styles.page}>
        <SearchableHeader
          theme={theme}
          centerTitle={title}
          navigation={navigation}
          onSearch={this.onSearch}
        />
        <CatalogContext value={{ ...this.state, load: this.load }}>{children}</CatalogContext>
      </View>
    );
  }
}

interface PaneProps extends Pick<
  RefreshListProps<BankCatalogEntry>,
  'renderItem' | 'numColumns' | 'contentContainerStyle'
> {
  banks: keyof BankCatalog;
  rowHeight: number;
}

/** The banks of one kind. */
export function BankPane({ banks: kind, rowHeight, ...drawing }: PaneProps) {
  const { catalog, search, load } = useContext(CatalogContext)!;
  const list = useRef<RefreshListModel<BankCatalogEntry>>(null);
  const banks = catalog?.[kind];

  const reload = async () => {
    if (!(await load())) list.current?.refresh(false);
  };
  useEffect(() => {
    if (banks) list.current?.refresh(banks);
    else void reload();
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [banks]);

  return (
    <RefreshList<BankCatalogEntry>
      {...drawing}
      ref={list}
      data={banks?.filter(({ name }) => name.includes(search))}
      flash={false}
      ItemLayout={rowHeight}
      ListEmptyComponent={search === ''}
      onRefresh={() => void reload()}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
