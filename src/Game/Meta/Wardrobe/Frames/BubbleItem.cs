/*
 * Shows one chat bubble with its name, charm and remaining time, and puts it on when used. SetData
 * fills it, and ShowState derives the hold from the time left, again whenever the player's data or
 * the worn bubble changes. A tick each second follows limited bubbles; when the worn one runs out,
 * the plain bubble takes its place and OnChanged tells the other items.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A bubble to choose for the chat, and how long the player has it.</summary>
[PerLogin]
public class BubbleItem : UIMaskItem
{
    public enum Hold { NotHeld, ForGood, TimeLimit }

    /// <summary>The worn bubble has run out.</summary>
    public static VoidCallback? OnChanged;

    public BubbleImageCtrl m_BubbleImage;
    public SceneObject m_UsingIcon, m_RedPoint;

    public UIState<Hold> m_States;
    public Text m_NameTxt, m_TimeLimit, m_Desc, m_CharmTxt;

    BubbleBoxInfo? m_Info;

    public int ItemId => m_Info?.Id ?? 0;

    /// <summary>Seconds, or -1 for good. Everybody has the plain bubble.</summary>
    int TimeLeft => ItemId == 0 ? -1 : ArrayUtility.Find(PlayerInfo?.bubbleBoxesOwned, bubble => bubble.id == ItemId)?.expiredTimeLeft ?? 0;
    bool IsWorn => PlayerInfo?.currentBubbleBox == ItemId;

    public void SetData(BubbleBoxInfo info)
    {
        m_Info = info;
        m_BubbleImage.SetInfo(info);
        (m_NameTxt.Value, m_NameTxt.Color) = (info.Name, info.Color);
        m_Desc.Value = info.Desc;
        m_CharmTxt.Owner.Parent!.SetActive(info.Charm > 0);
        m_CharmTxt.Value = NumberText.Of(info.Charm);
        // Cleared on filling, so ShowRedPoint has to come after SetData.
        m_RedPoint.SetActive(false);
        ShowState();
    }

    public void ShowRedPoint() => m_RedPoint.SetActive(true);

    public void OnUsing()
    {
        // Has to run before the mark is hidden, since the mark itself tells whether there is
        // anything to report.
        if (m_RedPoint.ActiveSelf) LocalDataCenter.SetRedPointModuleInfo(ModuleType.NEW_BUBBLE_BOX, 0,
            [new RedPointItemInfo { itemID = ItemId, itemParam = 1 }]);
        m_RedPoint.SetActive(false);
        // 0 is a bubble not held or run out; -1, for good, passes.
        if (!IsWorn && TimeLeft != 0) ChangeBubble(ItemId);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnBubbleChanged, ShowState);
        shown.Listen(ref OnPlayerInfoChanged, ShowState);
        shown.Listen(ref OnChanged, ShowState);
        shown.Every(1, 1, CountDown);
        // Nothing listened while the item was hidden, so it catches up here.
        ShowState();
    }

    void ShowState()
    {
        int left = TimeLeft;
        m_States.State = left switch
        {
            0 => Hold.NotHeld,
            < 0 => Hold.ForGood,
            _ => Hold.TimeLimit,
        };
        if (left > 0) m_TimeLimit.Value = UITimeText.GetFormatTimeShort2(left, false);
        m_UsingIcon.SetActive(IsWorn);
    }

    void CountDown()
    {
        if (m_States.State != Hold.TimeLimit) return;
        ShowState();
        // ShowState has already turned the state to NotHeld at 0, so later ticks stop at the first
        // test and this happens once.
        if (TimeLeft != 0 || !IsWorn) return;
        // IsWorn is false without PlayerInfo, so it can't be null here.
        PlayerInfo!.currentBubbleBox = 0;
        OnChanged.Raise();
    }
}
