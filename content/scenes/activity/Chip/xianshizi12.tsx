import { Btn } from "#kit";
import {
  EmptyPlace,
  ExchangeButtons,
  ExchangeNote,
  ExchangePlace,
  ground,
  sides,
  ThingSide,
  UnknownPlace,
} from "../_exchange";

/** The shop of an antiquary, who has a balance for those who want something else. */
export default (
  <ExchangePlace
    place="ui/common/bg_gudongpu.jpg"
    name="ui/common/tx_gudongpu.png"
    head={<Btn var="btnGift" label="古董礼包" size="small" color="red" x={594} y={206} width={134} />}
    foot={
      <ExchangeButtons label="置 换" goesInSteps>
        <ExchangeNote var="htmlStr" />
      </ExchangeButtons>
    }
  >
    <ThingSide
      index={0}
      sample="large_curio_sword_4.png"
      empty={<EmptyPlace var="imgOpenCard" side={0} text="放入古董" visible={false} />}
    />
    <ThingSide index={1} sample="0" empty={<UnknownPlace var="imgNil" side={1} />} />
    <Btn var="btnBag" label="选择古董" size="small" color="blue" x={sides[0] - 67} y={ground + 184} width={134} />
  </ExchangePlace>
);
