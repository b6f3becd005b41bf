/*
 * Turns match messages into the texts of a battle royale's board. The last counts of survivors and
 * kills are kept in fields, because one text shows both and either message may change it. A new
 * survivor count rewrites the texts at once, while its animation goes through Announce, which
 * holds the first one back. A derived board can replace the level request and announce its own
 * counts in the same way.
 */
using GameMessages;

namespace Game;

/// <summary>The board of a battle royale: how many are left, who fell last, the place that brings a star, and what the own snake has just lost.</summary>
public class InGameBattleRoyaleRankUI : GameNetBehaviour
{
    /// <summary>The first count waits until the slogan has gone.</summary>
    protected const float c_FirstCountDelay = 3;
    const float c_SloganDelay = 1, c_SloganSeconds = 3, c_LossStays = 1.4f, c_LossRises = .8f, c_LossStart = -245.5f, c_LossWay = 50;

    /// <summary>Announces a new count; its clip ends with <see cref="HideSurvivalTips"/>.</summary>
    public Animator m_SurvivalTipsFx;
    public Text m_SurvivalTips, m_SurvivalNumber, m_DropBlood, m_DynamicState1, m_DynamicState2, m_LevelUpRequest;
    public SceneObject m_Slogan;
    public AudioItem m_Audio;
    public Text? m_MyLength;

    int m_LastCount, m_LastKillCount;

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        m_MyLength?.Value = NumberText.Of((int)msg.playerInfo.score);
        if (msg.playerInfo.totalKillCount == m_LastKillCount) return;
        m_LastKillCount = msg.playerInfo.totalKillCount;
        SetSurvivalNumber();
    }

    public override void OnRpcSurvivalSync(RpcSurvivalSync msg)
    {
        // A repeated count ends the call here, so a line that comes with it is not shown either.
        if (msg.count == m_LastCount) return;
        // Must be read before the new count is stored: a last count below 1 means that none has
        // been announced yet.
        bool first = m_LastCount < 1;
        m_LastCount = msg.count;
        SetSurvivalNumber();
        Announce(PlaySurvivalFx, first);
        if (msg.wordID != 0) AddLine(InGameSysInfo.TextOf(msg.wordID, msg.paramList));
    }

    public override void OnBattleRoyaleLength(RpcBattleRoyaleLength msg)
    {
        SceneObject loss = m_DropBlood.Owner;
        m_DropBlood.Value = $"-{msg.length}";
        loss.SetActive(true);
        // A second loss within 1.4 seconds must cancel the pending hide, or the old timer would
        // take the new number away early. The text then rises from -245.5 to -195.5 in 0.8 seconds
        // and rests there for 0.6.
        this.Cancel(HideDropBloodTips);
        this.After(c_LossStays, HideDropBloodTips);
        loss.KillTweens();
        loss.AnchoredPosition = new Vector2(0, c_LossStart);
        loss.MoveTo(new Vector2(0, c_LossStart + c_LossWay), c_LossRises);
    }

    public virtual void HideSurvivalTips() => m_SurvivalTipsFx.Owner.SetActive(false);

    public void Popup(UIPopup popup) => UILobby.Current?.Popup(popup);

    protected override void OnStart()
    {
        HideSurvivalTips();
        foreach (Text text in (Text[])[m_DropBlood, m_DynamicState1, m_DynamicState2]) text.Owner.SetActive(false);
        // Who is out comes back to watch, and knows what it is about.
        if (!GameRuntimeMP.WitnessMode) this.After(c_SloganDelay, ShowSlogan);
        ShowLevelUpRequest();
    }

    void ShowSlogan()
    {
        if (InGameSlogans.TakeBottom(c_SloganSeconds)) PoolSpawner.Spawn(m_Slogan, InGameSlogans.Inst?.m_BottomEffectRect ?? Owner);
        else this.After(c_SloganDelay, ShowSlogan);
    }

    protected virtual void ShowLevelUpRequest() => SetLevelUpRequest(LocalDataCenter.GetMyBRGrade()?.minRanksSingle);

    /// <summary>Without a place nothing is shown.</summary>
    protected void SetLevelUpRequest(int? request)
    {
        m_LevelUpRequest.Owner.SetActive(request != null && GameRuntimeMP.Counts && GameRuntimeMP.Has(Trait.Graded));
        // A request of 5 is written into the text, while 1 takes the wording for the top. Null
        // compares as false and ends there too, but is hidden by the line above.
        m_LevelUpRequest.Value = request > 1 ? StringUtility.Format(Localization.BattleRoyaleLevelUpTarget, request)
            : Localization.BattleRoyaleLevelUpTargetTop;
    }

    /// <summary>What changes while the first announcement waits is told by that one.</summary>
    protected void Announce(Action show, bool first)
    {
        // If 13 and then 12 arrive within three seconds, the texts already say 12 when the single
        // animation plays.
        if (first) this.After(c_FirstCountDelay, show);
        else if (!this.IsWaiting(show)) show();
    }

    void PlaySurvivalFx()
    {
        SoundManager.PlayOnce(m_Audio);
        m_SurvivalTipsFx.Owner.ShowAnew();
    }

    void SetSurvivalNumber()
    {
        m_SurvivalNumber.Value = StringUtility.Format(Localization.BattleRoyaleKillTips, m_LastKillCount, m_LastCount);
        m_SurvivalTips.Value = NumberText.Of(m_LastCount);
    }

    void AddLine(string line)
    {
        // With A and B shown, C moves B up into the first text and takes the second, so A is gone.
        // The second text is only used once the first is active, which keeps the older line first.
        if (m_DynamicState2.Owner.ActiveSelf) m_DynamicState1.Value = m_DynamicState2.Value;
        Text newest = m_DynamicState1.Owner.ActiveSelf ? m_DynamicState2 : m_DynamicState1;
        newest.Value = line;
        newest.Owner.SetActive(true);
    }

    void HideDropBloodTips() => m_DropBlood.Owner.SetActive(false);
}
