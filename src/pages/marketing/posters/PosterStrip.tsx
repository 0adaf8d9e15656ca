import { Box } from 'kovan-component/Box';
import { Carousel } from 'kovan-component/Carousel';
import { Tick } from 'kovan-component/marks';
import { createStyle } from 'kovan-style/style';
import { StoredPicture } from '@/components/upload/StoredPicture';
import type { PosterTemplate } from '@/stores/marketing/marketingService';

const styles = createStyle({
  // Leaves a gap between the frame and the picture, because the yellow frame would otherwise blend into a
  // yellow poster.
  frame: { borderWidth: 6, padding: 6 },
  corner: { position: 'absolute', top: -6, right: -6, borderWidth: 6, borderTopRightRadius: 20 },
});

const chosenMark = (
  <Box center width={76} height={68} color="brand" bcolor="black" pointerEvents="none" style={styles.corner}>
    <Tick size={32} />
  </Box>
);

interface PosterStripProps {
  posters: PosterTemplate[];
  /** Id of the chosen poster. */
  chosen: number;
  onChoose: (poster: PosterTemplate) => unknown;
}

export const PosterStrip = ({ posters, chosen, onChoose }: PosterStripProps) => (
  <Carousel pageWidth={600} sneak={51} role="radiogroup" aria-label="海报">
    {posters.map((poster, index) => {
      const isChosen = Number(poster.poster_id) === chosen;
      return (
        <Box
          key={poster.poster_id}
          height={888}
          borderRadius={20}
          bcolor={isChosen ? 'brand' : 'transparent'}
          style={styles.frame}
        >
          <Box flex borderRadius={12} color="surfaceDark" overflow="hidden">
            <StoredPicture
              path={poster.picurl}
              secret={false}
              label={`海报${index + 1}`}
              resizeMode="contain"
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => onChoose(poster)}
            />
          </Box>
          {isChosen && chosenMark}
        </Box>
      );
    })}
  </Carousel>
);
