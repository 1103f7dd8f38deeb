/*
 * Shows a steward's portrait with his words in a bubble, and below them one row for each way to
 * reach him. Both rows come from the same component and differ just in what they are given.
 */
import { perks } from "#builder/art/names";
import { Btn, Dialog, Frame, Html, Strong, Text } from "#kit";

/**
 * Only label is text for the player. The other three become the var names of the title, the
 * account and the copy button, so each row needs its own set, or two controls would claim the same
 * name.
 */
type Fields = { title: string; label: string; account: string; copy: string };

/** An account at which the service can be reached. */
const Contact = ({ title, label, account, copy }: Fields) => (
  <Frame kind="row" width={570} height={92}>
    <Text var={title} text={label} x={26} y={32} />
    <Strong var={account} x={116} y={32} width={300} sample={{ text: "service@example.com" }} />
    <Btn var={copy} label="复制" size="small" color="blue" x={424} y={21} />
  </Frame>
);

/** The customer service for those who have recharged much. */
export default (
  <Dialog title="贵宾客服" height={566}>
    <row width={570} gap={14}>
      <picture var="imgPort" width={200} height={200} sample={{ skin: perks.steward.skin }} />
      <Frame kind="bubble" width={356} height={184} padding={[28, 24, 28, 44]}>
        <Html
          var="labDesc"
          width={288}
          height={128}
          sample={{ html: "少侠，我是你的专属管家。<br/>充值、账号、游戏里的难处，都可以告诉我。" }}
        />
      </Frame>
    </row>
    <Contact title="labQQTitle" label="QQ" account="labQQ" copy="btnCopyQQ" />
    <Contact title="labWXTitle" label="微信" account="labWX" copy="btnCopyWX" />
  </Dialog>
);
