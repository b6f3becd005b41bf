using Game;

namespace RezeDoZe;

public enum DivinationEnumActivityState { Entrance, Room }

/// <summary>The view of the divination house. Its classes only name their parts; <see cref="DivinationActivityUI"/> drives them.</summary>
public class UI_DivinationActivityUI : Component
{
    public UIState<DivinationEnumActivityState> m_ActivityState;
    public UI_EntranceUI m_EntranceUI;
    public UI_RoomUI m_RoomUI;
    public UI_ResultPageUI m_ResultPageUI;
    public Text m_Time;
    public Button m_CloseButton, m_HelpButton;
    public UI_ResouceItem m_ReviveCardCount, m_TicketCardCount, m_DiamondCount;
}

public class UI_ResouceItem : Component
{
    public Text m_Text;
    public Button? m_Button;
}

public enum DivinationEnumDiviningButtonTextState { FreeDivination, Divination, KillFree, KillDiamond, KillCard, GetAndExit }

public class UI_DiviningButton : Component
{
    public Button m_Button;
    public UIStateItem m_TextState;

    public void Show(DivinationEnumDiviningButtonTextState state, int count = 1)
    {
        m_TextState.State = (int)state;
        m_TextState.ActiveObject?.GetBelow<VariableText>(inactiveToo: true)?.Set(("count", count));
    }
}

/// <summary>A candle, with the bonus that it stands for.</summary>
public class UI_BuffItem : Component
{
    public enum Shown { None, Bonus }
    public enum Kind { OfPieces, OfCoins }

    public UIState<Shown> m_HaveBuff;
    public UIState<Kind> m_BuffType;
    public Image m_Icon;
    public VariableText m_Text;
}

/// <summary>A prize of the run.</summary>
public class UI_AwardItem : Component
{
    /// <summary>Hidden while the slot is empty.</summary>
    public SceneObject m_Prize;
    public Image m_Icon;
    public Text m_Count;
    public Text? m_Name;
    public SceneObject m_BuffTip;
    public VariableText m_BuffText;
    public UITipsDialogController? m_TipsLoader;
}
