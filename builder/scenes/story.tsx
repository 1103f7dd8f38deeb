import { colors, sizes } from "../art/palette";
import { Btn, OnDark } from "./parts";

// Parts of the scenes in which stories are told.

const whole = { x: 0, y: 0, width: 750, height: 1334 } as const;

/** The way out of a story, at the same place in pictures, talks and battles. */
export const SkipStory = ({ visible }: { visible?: boolean }) => (
  <Btn
    var="btnSkip"
    label="跳过"
    color="blue"
    size="small"
    x={604}
    y={26}
    pin={{ top: 26, right: 22 }}
    visible={visible}
  />
);

interface Page {
  /** The name of the painting. */
  picture: string;
  /** What is told below it. */
  lines: string[];
}

/** Paintings that follow each other, each with its lines on its dark foot. */
export const PictureStory = ({ pages }: { pages: Page[] }) => (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" {...whole} mouse />
    {pages.map(({ picture, lines }, index) => (
      <picture
        var={`img${index + 1}`}
        skin={`ui/common/${picture}.jpg`}
        y={-145}
        width={750}
        height={1625}
        pin={{ centerY: 0 }}
      >
        <OnDark
          text={lines.join("\n")}
          x={25}
          y={1262}
          width={700}
          align="center"
          fontSize={sizes.button}
          leading={18}
          color={colors.pale}
        />
      </picture>
    ))}
    <box var="boxBgEff" x={375} y={667} width={1} height={1} mouseEnabled={false} pin={{ centerY: 0 }} />
    <SkipStory />
  </scene>
);
