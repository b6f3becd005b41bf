using GameMessages;

namespace Game;

/// <summary>Those who keep sending flowers or gifts, a row each. When more do than there is room for, they take turns.</summary>
public class InGameFlowerPanel : GameNetBehaviour
{
    public const int GiftWord = 8;
    const float c_TurnSeconds = .5f;

    public InGameFlowerItem m_FlowerItem;

    /// <summary>A row waits below the second, which is hidden.</summary>
    public SceneObject m_ShowContent, m_HideContent;
    public int m_ListCount = 3;

    /// <summary>As they came; one that had to make room goes to the end.</summary>
    readonly List<InGameFlowerItem> m_Msgs = [];

    int ShowingCount => m_ShowContent.Children.Count;

    /// <summary>The HUD may leave less room.</summary>
    int Room => Math.Min(m_ListCount, (int)(m_ShowContent.Size.Y / m_FlowerItem.Owner.Size.Y));

    public override void OnRpcWitnessWords(RpcWitnessWords msg)
    {
        if (msg.wordID == BulletData.FlowerWord) NewRow(msg.id)?.InitData(msg.id, msg.name, 1);
    }

    public override void OnRpcWitnessWordsGift(RpcWitnessWordsGift msg)
    {
        if (msg.wordID == GiftWord) NewRow(msg.id)?.InitDataGift(msg.id, msg.name, msg.cnt, msg.giftID);
    }

    public void Clear()
    {
        foreach (InGameFlowerItem row in m_Msgs) row.RemoveSelf();
    }

    protected override void OnStart()
    {
        this.Every(0, c_TurnSeconds, UpdateContent);
        PlayerController.OnOtherWatched.Add(Clear);
    }

    protected override void OnFrame()
    {
        for (int i = m_Msgs.Count - 1; i >= 0; i--)
        {
            InGameFlowerItem row = m_Msgs[i];
            if (row.IsOver)
            {
                m_Msgs.RemoveAt(i);
                row.Owner.Destroy();
            }
            else if (!row.IsShow && IsReadyToShow(row) && ShowingCount < Room) ShowItem(row);
        }
    }

    /// <summary>Null for a sender who has one: that counts one more.</summary>
    InGameFlowerItem? NewRow(uint sender)
    {
        if (m_Msgs.Find(row => row.m_ID == sender && !row.IsOver) is { } known)
        {
            known.AddNum();
            return null;
        }
        m_Msgs.Add(m_FlowerItem.Copy(m_HideContent));
        return m_Msgs[^1];
    }

    bool IsShowing(InGameFlowerItem row) => row.Owner.Parent == m_ShowContent;
    bool IsReadyToShow(InGameFlowerItem row) => !IsShowing(row) && row.NeedTween();
    void ShowItem(InGameFlowerItem row) => row.Owner.SetParent(m_ShowContent, keepWorldPlacement: false);

    void UpdateContent()
    {
        if (!Owner.Active) return;
        bool isFull = ShowingCount >= Room;
        foreach (InGameFlowerItem row in m_Msgs)
        {
            if (!IsReadyToShow(row)) continue;
            if (isFull)
            {
                ShowItemAndPopTop(row);
                return;
            }
            if (ShowingCount < Room) ShowItem(row);
        }
    }

    /// <summary>The player's own row never makes room.</summary>
    void ShowItemAndPopTop(InGameFlowerItem row)
    {
        if (m_Msgs.Find(other => IsShowing(other) && !LocalDataCenter.IsMyRoleID(other.m_ID)) is not { } top) return;
        top.Owner.SetParent(m_HideContent, keepWorldPlacement: false);
        m_Msgs.Remove(top);
        m_Msgs.Add(top);
        ShowItem(row);
    }
}
