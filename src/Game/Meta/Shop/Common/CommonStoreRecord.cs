/*
 * Lists past purchases in a scroll view that loads them from a start index; each record travels to
 * its row under the key "record".
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>What the player has bought in the features' stores, the latest first.</summary>
public class CommonStoreRecord : UIEventListener
{
    public UIDataScrollView m_List;

    /// <summary>
    /// The list's start goes to the server as startIndex, so later loads continue where the rows
    /// end.
    /// </summary>
    public override void OnEnterUI(int param) =>
        m_List.Load(static (start, _) => new HttpRequestCommonStoreRecords { startIndex = start }, static answer =>
            CommonDataCollection.Rows("record", answer.records));
}

public class CommonStoreRecord_Row
{
    public Image m_Icon;
    public Text m_Label;

    public void Bind(CommonDataCollection args)
    {
        // The key must match the one used in loading, or the row stays as it was.
        if (args.Get<CommonStoreRecords>("record") is not { } record) return;
        DropItem item = LocalResources.DropItemTable.Get(record.id);
        DateTime day = UtcTimeStamp.GetDate(record.time);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_Label.Value = $"{day.Month}月{day.Day}日 {Localization.CommonShopExchange} {item.Name}";
    }
}
