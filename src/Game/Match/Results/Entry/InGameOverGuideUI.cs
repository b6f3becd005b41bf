namespace Game;

/// <summary>The end of the tutorial's match: the player's place, then the reward if there is one.</summary>
public class InGameOverGuideUI : Component, IExample
{
    public enum State { ShowComplete, ShowReward, End }

    const int c_LastWithCup = 8;

    public CommonRewardPopupUI m_RewardPopup;
    public Button m_ContinueButton;

    /// <summary>Seconds before the player can go on.</summary>
    public float m_MinShowDelay = 1;
    public AudioItem m_Sound;
    public Signal OnEnd = new();

    /// <summary>The place among the first eight, with a look for each group of them, and the place of all others.</summary>
    public UIRankText m_RankTextFirst8, m_RankText;
    public SceneObject m_Shadow, m_Light, m_Bg;

    State m_State;
    int m_ExampleRank;

    public void ShowGuideComplete()
    {
        int rank = PlayerController.Inst?.Slither.Rank ?? m_ExampleRank;
        m_Bg.SetActive(rank <= c_LastWithCup);
        LargeRank.Write(m_RankTextFirst8, rank, rank <= c_LastWithCup);
        LargeRank.Write(m_RankText, rank, rank > c_LastWithCup);
        LargeRank.Decorate(rank, m_RankTextFirst8.Owner.Get<UIStateItem>(), m_Light, m_Shadow);
        DelayContinue();
    }

    public void ShowReward()
    {
        DelayContinue();
        CommonRewardPopupUI.Show(m_RewardPopup, GameRuntimeMP.GuideRewards?.rewards, OnContinueClicked);
    }

    public void OnContinueClicked()
    {
        if (m_State == State.End) return;
        if (m_State == State.ShowComplete && GameRuntimeMP.GuideRewards?.rewards is { Length: > 0 })
        {
            m_State = State.ShowReward;
            ShowReward();
            return;
        }
        m_State = State.End;
        OnEnd.Raise();
    }

    protected override void OnStart()
    {
        InGameUI.Inst?.FadeBGM(true, 0);
        SoundManager.PlayOnce(m_Sound);
        ShowGuideComplete();
    }

    void IExample.ShowExample() => m_ExampleRank = 1;

    void DelayContinue()
    {
        m_ContinueButton.Owner.SetActive(false);
        this.After(m_MinShowDelay, () => m_ContinueButton.Owner.SetActive(true));
    }
}
