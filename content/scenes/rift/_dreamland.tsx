import { islands, pool } from "#builder/art/dreamland";
import { battle, cells, frames, heroSigns, type KitPicture, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common, Elements } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Dialog, Frame, HeroCell, Html, heroCell, Mark, OnDark, StarList } from "#kit";

// Parts of the dreamland's screens.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
export const dreams = `${screens}.rift.foodRift`;

export const dream = (name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/dreamland/${name}.${ending}`,
  width,
  height,
});

/** Camp, level and stars of a hero over his portrait. */
export const HeroFacts = (props: Common) => (
  <control is={`${screens}.card.runtime.CardGrid`} width={106} height={106} mouseEnabled={false} {...props}>
    <picture name="camp" x={-4} y={-8} width={32} height={38} sample={{ skin: heroSigns.flags[0].skin }} />
    <OnDark
      name="level"
      x={29}
      y={4}
      width={34}
      height={24}
      align="center"
      valign="middle"
      fontSize={18}
      color={colors.white}
      sample={{ text: "120" }}
    />
    <StarList name="star" size={21} y={84} pin={{ centerX: 0 }} />
    <picture name="selectBox" {...cells.selected} x={-8} y={-8} width={122} height={122} visible={false} />
  </control>
);

/** How large somebody of the party is in a list. */
const fellow = { width: 112, height: 136 } as const;

const Life = (props: Elements["bar"]) => <bar {...battle.life} sample={{ value: 0.6 }} {...props} />;

/** Somebody of the party with what is left of his life. */
const Fellow = (props: Common) => (
  <control is={`${dreams}.FRiftFellowStateCell`} {...fellow} mouse {...props}>
    <picture {...cells.empty} x={3} y={4} width={106} height={106} alpha={0.7} />
    <box name="imgBg" x={3} y={4} width={106} height={106} mouseEnabled={false}>
      <icon visible={false} width={106} height={106} sample={{ resID: "20104.png", visible: true }} />
    </box>
    <HeroFacts name="card" x={3} y={4} />
    <picture {...battle.barPlate} x={6} y={120} />
    <Life name="progHP" x={8} y={122} />
    <picture
      name="imgDead"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={6}
      y={40}
      width={100}
      height={34}
      visible={false}
    >
      <OnDark text="已倒下" width={100} height={34} align="center" valign="middle" color="#ff9a8a" />
    </picture>
  </control>
);

/** The party in a row. */
export const Party = (props: Omit<Elements["list"], "cell">) => (
  <list width={6 * fellow.width + 5 * 6} height={fellow.height} spaceX={6} repeatY={1} cell={<Fellow />} {...props} />
);

/** A foe as a card. */
export const Foe = (props: Common) => <HeroCell signs={null} mouseEnabled={false} {...props} />;

/** A foe in a list, with a mark for the boss. */
export const FoeChoice = () => (
  <control is={`${dreams}.FRiftFoeCell`} {...heroCell} mouse>
    <HeroCell name="card" signs={null} mouseEnabled={false}>
      <picture name="boss" {...titles.purse} x={36} y={66} width={56} height={28} visible={false}>
        <OnDark text="首领" width={56} height={28} align="center" valign="middle" fontSize={18} color={colors.gold} />
      </picture>
      <picture name="selectBox" {...cells.selected} x={-2} y={-2} width={131} height={131} visible={false} />
    </HeroCell>
  </control>
);

/** Where things stand on the map: the middle of an island, and its clearings. */
export const places = { islands, pool };

/** The size of a clearing's box. What waits there stands over the middle of its ground. */
export const district = { width: 152, height: 160, ground: { x: 80, y: 112 } } as const;

type MeetingProps = {
  /** The picture of whom one meets. */
  picture: string;
  height: number;
  /** The name of the bubble in which he speaks, and of his words. */
  bubble: string;
  words: string;
  /** What he says in pictures of the scene. */
  saying: string;
  children: Children;
};

const view = { width: 606, height: 262 } as const;

/** Words that come letter by letter. */
const spoken = { scripts: { [`${screens}.Others.runtime.TickHtml`]: {} } };

/** Somebody whom one meets in a dream: he stands in the moonlight and speaks. */
export const Meeting = ({ picture, height, bubble, words, saying, children }: MeetingProps) => (
  <scene width={660} height={height} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" x={0} y={0} width={660} height={height} />
    <picture {...dream(picture, view.width, view.height)} x={27} y={26} />
    <Speech bubble={bubble} words={words} saying={saying} x={232} y={44} width={386} height={150} />
    {children}
    <Mark kind="close" var="btnClose" x={606} y={-14} />
  </scene>
);

/** A bubble that grows out of a mouth at its left side. */
export const Speech = ({
  bubble,
  words,
  saying,
  ...props
}: Common & Pick<MeetingProps, "bubble" | "words" | "saying"> & { width: number; height: number }) => (
  <Frame kind="bubble" var={bubble} {...props}>
    <html
      var={words}
      x={26}
      y={16}
      width={props.width - 44}
      fontSize={22}
      color={colors.strong}
      wordWrap
      mouseEnabled={false}
      {...spoken}
      sample={{ html: saying }}
    />
  </Frame>
);

/** A small window for one of the potions: what it is, what is left, and for whom it is. */
export const Potion = ({
  height,
  description = 116,
  children,
}: {
  height: number;
  description?: number;
  children: Children;
}) => (
  <Dialog close={false} width={720} height={height} gap={14} padding={[54, 20, 30]}>
    <row width={640} gap={24} align="start">
      <box var="imgCtn" width={106} height={106} />
      <column gap={8} align="start" width={500}>
        <label
          var="labName"
          font={fonts.title}
          fontSize={sizes.heading}
          color={colors.strong}
          sample={{ text: "回春药" }}
        />
        <Html
          var="labDesc"
          width={500}
          height={description}
          fontSize={22}
          sample={{ html: "让一名还站着的伙伴恢复全部生命。" }}
        />
      </column>
    </row>
    {children}
  </Dialog>
);

/** The answers of such a window. */
export const Answers = ({ confirm }: { confirm: string }) => (
  <row width={640} justify="around">
    <Btn var="btnCancel" label="取 消" color="green" />
    <Btn var="btnConfirm" label={confirm} />
  </row>
);
