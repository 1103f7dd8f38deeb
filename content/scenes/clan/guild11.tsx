import { frames } from "#builder/art/names";
import { Btn, Dialog, Small } from "#kit";

/** Where the guild's leaders write its notice. */
export default (
  <Dialog title="修改公告" width={650} height={560} close={false}>
    <picture {...frames.input} width={560} height={280}>
      <area var="inputMsg" x={18} y={16} width={524} height={248} fontSize={24} color="#493333" leading={4} />
    </picture>
    <Small var="labNum" width={560} align="right" sample={{ text: "(23/200)" }} />
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnEnter" label="确 定" />
    </row>
  </Dialog>
);
