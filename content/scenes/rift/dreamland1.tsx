/*
 * Builds the map from the points in places and puts the controls around it. Clearings are drawn
 * first and the guards after them, so cards lie above the mist, and the boss comes last, 26 above
 * the pool's middle. Guard takes a middle point and moves its button back by half its size. The
 * map box is pinned to the vertical centre like the background, so that both shift together on
 * taller screens, while party and tools are pinned to the bottom.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Mark, OnDark, RedDot, Ribbon } from "#kit";
import { district, dream, Foe, Party, places } from "./_dreamland";

/**
 * Three mists for all clearings, picked by (island + place) % 3, so neighbouring places on an
 * island differ: island 1 with place 2 gives index 0, img_yunwu1. The width of 180 goes with the
 * 90 taken from ground.x in Clearing, which centres the mist over the ground.
 */
const mist = [1, 2, 3].map(kind => dream(`img_yunwu${kind}`, 180, 140));

/** A clearing; the mist lies over it as long as somebody guards it. */
const Clearing = ({ island, place }: { island: number; place: number }) => {
  // Both indexes start at 0, but the var counts from 1: island 0 with place 4 becomes
  // boxDistrict1_5. The scene asks for places 0 to 4 on every island, so each needs five
  // clearings, or this line throws. The point is the middle of the ground, not the box's corner: a
  // clearing at 300, 500 puts the box at 220, 388.
  const { x, y } = places.islands[island].clearings[place];
  return (
    <box
      var={`boxDistrict${island + 1}_${place + 1}`}
      x={x - district.ground.x}
      y={y - district.ground.y}
      width={district.width}
      height={district.height}
      mouseThrough
    >
      <picture {...mist[(island + place) % mist.length]} x={district.ground.x - 90} y={34} />
    </box>
  );
};

/** A foe stands with his card in the middle of a wreath. */
const Guard = ({
  name,
  card,
  x,
  y,
  size = 130,
  children,
}: Pick<Common, "children"> & { name: string; card: string; x: number; y: number; size?: number }) => (
  <button var={name} width={size} height={size} x={x - size / 2} y={y - size / 2}>
    <Foe var={card} x={(size - 127) / 2} y={(size - 132) / 2} />
    {children}
  </button>
);

/**
 * Here count is the var of the number's label, not a number. Without it Tool draws no badge.
 */
type ToolProps = Common & { picture: string; count?: string };

/** A button with a number at its corner. */
const Tool = ({ picture, count, children, ...props }: ToolProps) => (
  <button {...dream(picture, 92, 106)} stateNum={1} {...props}>
    {count && (
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={56} y={-6} width={38} height={30}>
        <OnDark
          var={count}
          width={38}
          height={30}
          align="center"
          valign="middle"
          fontSize={sizes.small}
          color={colors.gold}
          sample={{ text: "3" }}
        />
      </picture>
    )}
    {children}
  </button>
);

/**
 * Order here is order on screen: the button at index stands at 122 + index * 126, so the fifth
 * begins at 626 and ends at 718 of 750. A sixth would start at 752, outside the scene.
 */
const tools = [
  { var: "imgBuffList", picture: "sbtn_zhufu" },
  { var: "btnHealPot", picture: "sbtn_huichun", count: "labHealPotNum" },
  { var: "btnExpel", picture: "sbtn_qumeng", count: "labExpelPotNum" },
  { var: "btnMerchant", picture: "sbtn_xingshang", count: "labMerchantNum" },
  { var: "btnGoods", picture: "sbtn_maoxian" },
] as const;

/** The map of the dreamland: an island for each season, the pool of the moon between them, and the party below. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture {...dream("bg_mengjing", 750, 1625, "jpg")} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      {places.islands.flatMap((_, island) => [0, 1, 2, 3, 4].map(place => <Clearing island={island} place={place} />))}
      {places.islands.map(({ x, y }, island) => (
        <Guard name={`btnSub${island + 1}`} card={`boxCard${island + 1}`} x={x} y={y} />
      ))}
      <Guard name="btnBoss" card="boxCardBoss" size={150} x={places.pool.x} y={places.pool.y - 26}>
        <picture {...dream("img_chuansong", 170, 170)} var="imgBossDeco" x={-10} y={-10} visible={false} />
      </Guard>
    </box>
    <Ribbon var="labFloor" title="第1层" x={165} y={14} />
    <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={250} y={102} width={250} height={38}>
      <html
        var="labResetT"
        y={4}
        width={250}
        align="center"
        sample={{ html: "<span color='#fdf5c4'>15:42:09</span>后重置", color: colors.white, fontSize: 24 }}
      />
    </picture>
    <Tool var="btnKillingRwd" picture="sbtn_mubiao" x={16} y={22}>
      <RedDot var="imgTipKillingRwd" x={70} y={-4} />
      <OnDark var="labKilledNum" y={104} width={92} align="center" fontSize={sizes.small} sample={{ text: "3/5" }} />
    </Tool>
    <Tool var="btnRank" picture="sbtn_mengbang" x={642} y={22} />
    <Mark kind="help" var="btnIntro" x={592} y={28} />
    <Party var="listFellows" x={24} y={1050} pin={{ bottom: 148 }} />
    {tools.map(({ var: name, ...tool }, index) => (
      <Tool var={name} {...tool} x={122 + index * 126} y={1216} pin={{ bottom: 14 }} />
    ))}
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
