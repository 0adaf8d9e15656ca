import { Button } from 'kovan-component/Box';
import { DialogCenter } from 'kovan-component/dialog';
import { Column, Row } from 'kovan-component/layout';
import { RootOverlay } from 'kovan-component/overlay';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';

// Two ways to replay a tour: notes at the edge of the screen, and a dialog for choosing a page. They are kept
// for code outside this repository; the app itself shows them only on the development page `KitPage`.

interface TipBoxProps {
  children: string;
  onRestart?: () => unknown;
  onClose?: () => unknown;
}

const styles = createStyle({
  tips: { position: 'absolute', left: 0, gap: 40 },
  tip: { borderTopRightRadius: 44, borderBottomRightRadius: 44, paddingLeft: 16 },
  options: { gap: 16 },
});

const TipBox = ({ children, onRestart, onClose }: TipBoxProps) => (
  <Row centerV height={88} color="black80" style={styles.tip}>
    <Button center height={88} onPress={onRestart}>
      <Text size={28} color="white">
        {children}
      </Text>
    </Button>
    <Button center width={88} height={88} accessibilityLabel="关闭" onPress={onClose}>
      <Icons name="close" size={24} color="white" />
    </Button>
  </Row>
);

/** Small notes that float above all screens at the left edge. Tapping a note restarts its tour. */
export class GuideBoxController {
  readonly #tips = observable.map<string, TipBoxProps>({}, { deep: false });
  readonly #isVisible = observable.box(true);
  readonly #overlay: RootOverlay;

  constructor({ bottom = 209 } = {}) {
    const Tips = observer(() =>
      this.#isVisible.get() ? (
        <Column left style={[styles.tips, { bottom: getSize(bottom) }]}>
          {[...this.#tips].map(([key, tip]) => (
            <TipBox key={key} {...tip} />
          ))}
        </Column>
      ) : null,
    );
    this.#overlay = new RootOverlay(<Tips />);
  }

  add(key: string, tip: TipBoxProps) {
    this.#tips.set(key, tip);
  }
  remove(key: string) {
    this.#tips.delete(key);
  }
  toggle(isVisible: boolean) {
    runInAction(() => this.#isVisible.set(isVisible));
  }
  destroy() {
    this.#overlay.destroy();
  }
}

export const guideBoxControllerFn = (props = {}) => new GuideBoxController(props);

type Go = (close: () => void) => unknown;

interface ReviewProps {
  isClubEnable?: boolean;
  onNavigateHome?: Go;
  onNavigateClubDetailPage?: Go;
  onNavigateStadiumDetail?: Go;
}

/** A dialog that asks which page's tour to replay. */
export class GuideReviewController {
  readonly #overlay: RootOverlay;

  constructor(props: ReviewProps = {}) {
    const { isClubEnable, onNavigateHome, onNavigateClubDetailPage, onNavigateStadiumDetail } = props;
    const options: [string, Go | undefined][] = [
      ['首页', onNavigateHome],
      ...(isClubEnable ? [['俱乐部', onNavigateClubDetailPage] as [string, Go | undefined]] : []),
      ['场馆详情', onNavigateStadiumDetail],
    ];
    this.#overlay = new RootOverlay(
      <DialogCenter visible label="请选择" onPress={this.destroy} onCancel={this.destroy}>
        <Column center style={styles.options}>
          <Text center bold size={36} lineHeight={92} color="white">
            请选择
          </Text>
          {options.map(([label, go]) => (
            <Button
              key={label}
              center
              width={400}
              height={96}
              color="white"
              borderRadius={16}
              onPress={() => go?.(this.destroy)}
            >
              <Text bold size={32} color="black">
                {label}
              </Text>
            </Button>
          ))}
        </Column>
      </DialogCenter>,
    );
  }

  destroy = () => this.#overlay.destroy();
}

export const guideReviewControllerFn = (props: ReviewProps = {}) => new GuideReviewController(props);
