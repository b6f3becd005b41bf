using GameMessages;

namespace Game;

/// <summary>What the lucky bag on the board may hold.</summary>
public class AniversaryJumbleAwardInfoUI : UIEventListener, IExample
{
    public SceneObject m_Rows;
    public AniversaryJumbleAwardInfoUIItemTemplate m_Row;

    string? IExample.Event => nameof(OpenModuleType.AniversaryLuckyDraw);

    public void SetData(DecorateLotteryDrawInfo[]? prizes) => m_Rows.Fill(m_Row, prizes, static (row, prize) => row.SetData(prize));

    void IExample.ShowExample() => Opening.Send(new HttpRequestAniversaryLotteryInfo(), board => SetData(board.jumbleRewards));
}

public class AniversaryJumbleAwardInfoUIItemTemplate : Component
{
    public Text m_Text, m_CountTxt;
    public DropItemUI m_AwardIcon;
    public SceneObject m_Own;

    public void SetData(DecorateLotteryDrawInfo prize)
    {
        DropItem item = LocalResources.DropItemTable.Get(prize.dropItemID);
        m_AwardIcon.SetInfo(item);
        (m_Text.Value, m_CountTxt.Value) = (item.Name, prize.count >= 1 ? $"x{prize.count}" : "");
        m_Own.SetActive(prize.hadDrew == 1);
    }
}

/// <summary>The anniversary's two boards share one dialog of odds. It shows the older one's unless it is told of the newer.</summary>
public class AniversaryOdds : Component, IConfirmDialog
{
    public OddsList m_List;
    public string m_Older = "", m_Newer = "";

    void IConfirmDialog.ShowConfirmInfo(Confirmation info) => m_List.Show(info.Data is AwardRequestType.Aniversary4LuckyDraw ? m_Newer : m_Older);
}
