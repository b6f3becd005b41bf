/*
 * Draws one award and handles a press of its button. The owner calls SetPlayMode and then SetInfo,
 * because a claim sends the mode, variant and index that these store. OnReceiveAward chooses by
 * the award's status, and only a reached award leads to Receive. A claim that succeeds marks the
 * award as taken and then calls OnAwardReceived, which lets the owner refresh its data.
 */
using GameMessages;

namespace Game;

/// <summary>One award of a mode: what it is, how far the player has come, and the button that takes it.</summary>
public class GamePlayAwardItem : Component
{
    public enum ConditionType { Mess, Points }

    public const int NotReached = 0, Reached = 1, Received = 2;

    public DropItemUI mDropItemUI;
    public DropItemTips mDropItemTips;
    public Image m_Slider;
    public Text m_ProgressValue;

    /// <summary>By the award's status.</summary>
    public UIStateItem? m_BtnState;
    public Text? m_ConditionText;
    public ConditionType m_Type;

    [NonSerialized] public VoidCallback? OnAwardReceived;

    GamePlayMode m_Mode;
    SpecialGameType m_SpecialType;
    GamePlayAwardInfo? mAwardState;
    int mIndex;

    public void SetPlayMode(GamePlayMode mode, SpecialGameType specialType) => (m_Mode, m_SpecialType) = (mode, specialType);

    public void SetInfo(int index, GamePlayAwardInfo award)
    {
        (mIndex, mAwardState) = (index, award);
        // Index and award are stored before this check, so a press acts on the new award even if
        // the table has no such item and the row keeps its earlier look.
        if (LocalResources.DropItemTable.Find(award.award.itemID) is not { } item) return;
        mDropItemUI.SetInfo(item.Id, award.award.itemCount);
        mDropItemTips.Init(item.Id, 0);
        m_Slider.FillAmount = UIProgressBar.Share(award.currentScore, award.target);
        m_ProgressValue.Value = $"{award.currentScore} / {award.target}";
        m_BtnState?.State = award.status;
        m_ConditionText?.Value = StringUtility.Format(m_Type == ConditionType.Mess ? Localization.MessAwardCondition
            : Localization.BattleRoyaleAwardCondition, award.target);
    }

    public void OnReceiveAward()
    {
        // Before SetInfo the award is null, which matches no case, so a press does nothing.
        switch (mAwardState)
        {
            case { status: Received }: UILobby.Current?.ShowTips(Localization.Lead); break;
            case { status: Reached } award: Receive(award); break;
            // During a match an unreached award only gives a tip. Elsewhere the case below goes
            // back a page.
            case { status: NotReached } when InGameScene.Inst != null: UILobby.Current?.ShowTips(Localization.NationalDayGiftNoBox); break;
            case { status: NotReached }: OnGotoFinish(); break;
        }
    }

    public static void OnGotoFinish() => UILobby.Current?.GoBack();

    void Receive(GamePlayAwardInfo award) => this.WhileShown().Claim(
        new HttpRequestReceiveGamePlayAward { mode = (int)m_Mode, specType = (int)m_SpecialType, index = mIndex }, static answer => answer.items, () =>
        {
            // Writes to the object that SetInfo was given, so a redraw from the same data also
            // shows the award as taken.
            award.status = Received;
            m_BtnState?.State = Received;
            OnAwardReceived?.Invoke();
        });
}
