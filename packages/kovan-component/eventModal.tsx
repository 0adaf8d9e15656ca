// biome-ignore-all lint/complexity/noThisInStatic: a subclass opens under its own name
import { eventBus } from 'kovan-util/eventBus';
import { Component, type ReactNode } from 'react';
import { dialogWidth, floating } from './DialogCard';
import { DialogBottom, DialogCenter, type DialogCenterProps } from './dialog';
import { listenOverlay } from './eventOverlay';
import { Card } from './layout';

interface State {
  visible: boolean;
  /** Arguments of the latest `open` call. */
  data: any[];
}

/**
 * Base class of dialogs that are mounted once and can be opened from anywhere with the static method `open`.
 * A subclass sets its own `eventName` and renders the content.
 */
export class BaseModal<Props = Partial<DialogCenterProps>> extends Component<Props, State> {
  static eventName = 'base_modal';

  static open(...values: unknown[]) {
    eventBus.emit(this.eventName, ...values);
  }

  static close() {
    eventBus.emit(`${this.eventName}.close`);
  }

  /** Whether to show a close icon. */
  closable = true;
  /** Name of the dialog for screen readers. */
  label?: string;
  state: State = { visible: false, data: [] };
  #end?: () => void;

  componentDidMount() {
    const { eventName } = this.constructor as typeof BaseModal;
    this.#end = listenOverlay(
      eventName,
      (...values) => this.onOpen(...values),
      () => this.onClose(),
    );
  }

  componentWillUnmount() {
    this.#end?.();
  }

  onOpen(...data: any[]) {
    this.setState({ visible: true, data });
  }

  onClose() {
    this.setState({ visible: false });
  }

  isVisible() {
    return this.state.visible;
  }

  /**
   * Called when the user taps a centred modal anywhere except on a control. A subclass may set it to
   * `undefined` to ignore such taps.
   */
  onConfirmPress?(): void {
    this.onClose();
  }

  renderContent(): ReactNode {
    return null;
  }

  render(): ReactNode {
    return null;
  }
}

const noSides = { paddingLeft: 0, paddingRight: 0 };

export class CenterBaseModal<Props = Partial<DialogCenterProps>> extends BaseModal<Props> {
  static eventName = 'center_base_modal';

  render(): ReactNode {
    return (
      <DialogCenter
        closable={this.closable}
        label={this.label}
        center
        centerH
        padding={0}
        bottom={96}
        visible={this.state.visible}
        outStyle={noSides}
        onPress={this.onConfirmPress && (() => this.onConfirmPress?.())}
        onCancel={() => this.onClose()}
        {...this.props}
      >
        {this.renderContent()}
      </DialogCenter>
    );
  }
}

export class FooterBaseModal<Props = object> extends BaseModal<Props> {
  static eventName = 'footer_base_modal';

  render(): ReactNode {
    return (
      <DialogBottom
        label={this.label}
        visible={this.state.visible}
        onCancel={() => this.onClose()}
        {...this.props}
      >
        {this.renderContent()}
      </DialogBottom>
    );
  }
}

/** A white card in the middle of the screen. */
export class CenterModal extends CenterBaseModal<Partial<DialogCenterProps>> {
  static eventName = 'center_base_modal';
  static defaultProps = { height: 298 };

  renderText(): ReactNode {
    return null;
  }

  renderContent(): ReactNode {
    return (
      <Card
        zeroMargin
        color="white"
        width={dialogWidth}
        height={this.props.height}
        style={floating}
        borderRadius={32}
      >
        {this.renderText()}
      </Card>
    );
  }
}
