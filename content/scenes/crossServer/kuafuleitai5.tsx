import { titles } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, OnDark, Small } from "#kit";

const figure = { width: 204, height: 330 } as const;
/** The places from the left: the first stands in the middle, and higher. */
const steps = [
  { place: 2, x: 4, y: 44 },
  { place: 1, x: 218, y: 0 },
  { place: 3, x: 432, y: 62 },
];

/** One of the first three; he stands on a step with the medal of his place. */
const Step = ({ place, x, y }: (typeof steps)[number]) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.csArena.ThumbBox"
    var={`box${place}`}
    x={x}
    y={y}
    width={figure.width}
    height={576 - y}
  >
    <Frame kind="row" y={figure.height - 16} width={figure.width} height={246 - y} />
    <icon name="title" x={12} y={0} width={180} height={63} sample={{ resID: "title_cup_5_20011.png" }} />
    <box name="model" x={figure.width / 2} y={figure.height + 4} width={1} height={1} scale={0.9} />
    <picture {...titles.purse} y={figure.height} width={figure.width} height={36}>
      <OnDark
        name="name"
        width={figure.width}
        height={36}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "s4.白发渔樵" }}
      />
    </picture>
    <picture
      skin={`ui/baseUI/${["1st", "2nd", "3rd"][place - 1]}.png`}
      x={figure.width / 2 - 28}
      y={figure.height + 40}
      width={56}
      height={56}
    />
    <Btn
      name="chlg"
      label="点赞　　"
      size="small"
      x={17}
      y={figure.height + (place === 1 ? 116 : 98)}
      width={170}
      height={54}
    >
      <box name="num" x={100} y={14} width={56} height={26}>
        <OnDark name="num" width={56} fontSize={sizes.small} color={colors.white} sample={{ text: "12" }} />
      </box>
    </Btn>
  </control>
);

/** The first three of the arena of all servers, who get thumbs. */
export default (
  <Dialog title="擂主风采" width={720} height={790}>
    <box width={640} height={578} mouseThrough>
      {steps.map(step => (
        <Step {...step} />
      ))}
    </box>
    <Small text="每天都可以为他们点赞，并获得少量竞技积分" width={640} align="center" />
  </Dialog>
);
