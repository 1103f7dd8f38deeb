import { sizes } from "#builder/art/palette";
import { Frame, Mark, PlayerBar, Ribbon, Sign, Strong } from "#kit";

/** The climbing plan: the way up to the summit, with the page of its days. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_pansheng.jpg" width={750} height={1625} pin={{ centerX: 0, bottom: 0 }} />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    <PlayerBar />
    <Ribbon title="七日登高" x={165} y={112} />
    <Frame kind="row" x={6} y={194} width={190} height={46} direction="row" align="center" padding={[0, 12]} gap={6}>
      <Sign kind="clock" width={26} height={26} />
      <Strong var="labTime" width={140} fontSize={sizes.small} sample={{ text: "23小时59分钟" }} />
    </Frame>
    <box var="boxBottom" y={1234} width={750} height={100} mouseThrough pin={{ bottom: 0 }}>
      <Mark kind="back" var="btnReturn" x={16} y={6} />
    </box>
  </scene>
);
