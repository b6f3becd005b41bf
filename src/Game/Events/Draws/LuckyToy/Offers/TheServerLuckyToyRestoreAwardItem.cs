using GameMessages;

namespace Game;

/// <summary>An award at a mark of the goal of all players. It is only for those who have done their share.</summary>
public class TheServerLuckyToyRestoreAwardItem : UIEventListener
{
    const int c_Received = 3;

    public Text m_MarkText, m_CountText;

    /// <summary>What is missing for it: the player's own share, and after that the mark.</summary>
    public Text m_ShareText;
    public DropItemUI m_Tile;

    /// <summary>As the servers count: unknown, ahead, reached, received.</summary>
    public UIStateItem m_State;

    int m_Index;
    long m_Missing;
    ItemInfo m_Award = new();

    public void SetData(int index, int markNum, int myNeedExpend, uint myExpend, uint state, int itemId, int count)
    {
        (m_Index, m_Missing, m_Award) = (index, myNeedExpend - myExpend, new() { itemID = itemId, itemCount = count });
        m_Tile.SetInfo(itemId, 0);
        (m_MarkText.Value, m_CountText.Value, m_State.State) = ($"{markNum}", StringUtility.FormatAmountX(count), (int)state);
        m_ShareText.Value = m_Missing > 0 ? StringUtility.Format(Localization.TheServerLuckyToyRestoreShare, myNeedExpend)
            : StringUtility.Format(Localization.TheServerLuckyToyRestoreTogether, markNum);
    }

    public void Receive()
    {
        if (m_Missing > 0)
        {
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.TheServerLuckyToyRestoreAwardPrompt, m_Missing));
            return;
        }
        ItemInfo[] coming = Ownership.Preview([m_Award]);
        Opening.Claim(new HttpRequestTheServerLuckyToyRestoreActivityAward { awardId = m_Index + 1 }, _ =>
        {
            if (LocalPlayerDatabase.SkinActivity?.upFrameInfo?.TheServerLuckyToyRestoreAwardStates is { } states && m_Index < states.Length)
                states[m_Index] = c_Received;
            LocalPlayerDatabase.RefreshSkinActivity();
            return coming;
        }, () => m_State.State = c_Received);
    }
}
