// One order, found by its number. The page around it draws the order once it is there.
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type WayBack } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { ask } from '@/app/server/ask';
import { read, type Shape, type Told } from '@/utils/shape';

import { HeaderBar } from '../header/HeaderBar';
import { FirstLoad } from '../screen/FirstLoad';
import type { OrderRecord } from './order';

interface Props<RowShape> {
  action: ActionName;
  number: string;
  row: RowShape;
  navigation: WayBack;
  children(order: Told<RowShape> & OrderRecord): ReactNode;
}

interface State<RowShape> {
  order: (Told<RowShape> & OrderRecord) | null;
  isFailed: boolean;
}

export class OrderPage<const RowShape extends Shape> extends Component<
  Props<RowShape>,
  State<RowShape>
> {
  override state: State<RowShape> = { order: null, isFailed: false };

  override componentDidMount() {
    void this.load(true);
  }

  override componentDidUpdate({ number }: Props<RowShape>) {
    if (number !== this.props.number) this.restart();
  }

  private loads = 0;

  private async load(isFirst: boolean) {
    const load = ++this.loads;
    const { action, number, row, navigation } = this.props;
    let isAnswered = true;
    const unanswered = () => {
      isAnswered = false;
    };
    this.setState({ isFailed: false });
    const shape = { orderListArray: [row] } as const;
    const answer = await ask(action, { number }, shape, { loading: isFirst, unanswered });
    // What was asked since tells more, and may be about another order.
    if (load !== this.loads) return;
    if (answer) {
      const [order = read({}, row)] = answer.orderListArray as Told<RowShape>[];
      this.setState({ order: order as Told<RowShape> & OrderRecord });
    } else if (isAnswered) leavePage(navigation);
    else this.setState({ isFailed: true });
  }

  readonly reload = () => this.load(false);

  /** What is known of the order no longer holds: nothing can be done with it before the server has told. */
  readonly restart = () => {
    this.setState({ order: null });
    void this.load(false);
  };

  override render() {
    const { order, isFailed } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle={order?.state_show || '订单详情'}
          navigation={this.props.navigation}
        />
        {order ? (
          this.props.children(order)
        ) : (
          <FirstLoad isLoading={!isFailed} onRetry={this.restart} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.panel } });

/** How the parts of an order stand in the part of the page that scrolls. */
export const orderContent = StyleSheet.create({
  content: { gap: space.apart, padding: space.apart },
}).content;
