import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Strong, Text } from "#kit";

/** The question before a hero forgets a skill. */
export default (
  <Dialog title="重置绝学" height={440} close={false}>
    <Text text="重置后英雄将忘记这门绝学，并返还" />
    <Frame kind="tray" width={570} height={92} justify="center">
      <Strong
        var="labReturn"
        width={530}
        height={72}
        align="center"
        valign="middle"
        wordWrap
        color={colors.good}
        sample={{ text: "绝学残页*220,绝学真解*18" }}
      />
    </Frame>
    <row gap={10}>
      <Text text="重置消耗" />
      <icon var="imgWealth" width={44} height={44} sample={{ resID: "701001.png" }} />
      <Strong var="labPrice" width={120} sample={{ text: "200000" }} />
    </row>
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
