/*
 * Fills the jackpot's end page from the stored summary when the component starts, and again
 * whenever ShowResult is called from elsewhere. The own player's index in the ranks goes through
 * ResultOf, and the number that comes out sets the animation and the sound. Rows and ranks are
 * paired by index, so the ranks have to come with the winner first.
 */
using GameMessages;

namespace Game;

/// <summary>The end of a jackpot: who has paid whom, and what the sum is made of.</summary>
public class InGameJackpotSummaryPageUI : Component
{
    const int c_Lost = -1, c_Even = 0, c_Won = 1;
    const float c_HighlightDelay = 2;

    /// <summary>The number "result" is one of the three.</summary>
    public Animator m_Animator;
    public InGameJackpotResultItem[] m_Items = [];
    public Color m_PlayerColor, m_OtherColor;
    public AudioItem m_WinningClip, m_LostClip;
    public Text m_BaseChip, m_Multiplier;

    /// <summary>Of three or more, the second neither wins nor loses.</summary>
    public static int ResultOf(int index, int players) => index switch
    {
        _ when players < 2 => c_Even,
        < 0 => c_Even,
        0 => c_Won,
        1 when players > 2 => c_Even,
        _ => c_Lost,
    };

    public void ShowResult()
    {
        JackpotSummaryRankInfo[] ranks = GameRuntimeMP.JackportGameOverSummary?.ranks ?? [];
        uint ownID = InGameSceneMP.Inst?.PlayerID ?? LocalDataCenter.MyRoleID;
        // An unlisted player has index -1, which counts as even. With three ranks, index 0 gives
        // 1, index 1 gives 0 and index 2 gives -1.
        int own = Array.FindIndex(ranks, rank => rank.nameInfo.id == ownID), result = ResultOf(own, ranks.Length);
        m_Animator.Set("result", result);
        for (int i = 0; i < m_Items.Length; i++) m_Items[i].Owner.SetActive(own >= 0 && i < ranks.Length);
        // Past this check there is at least one rank, which ranks[^1] below needs.
        if (own < 0)
        {
            Debugger.LogError("Jackpot rank info does not have local player in it");
            return;
        }
        // An even result gets the lost clip too.
        SoundManager.PlayOnce(result == c_Won ? m_WinningClip : m_LostClip);
        (m_BaseChip.Value, m_Multiplier.Value) = (StringUtility.FormatAmount(ranks[^1].baseChip), NumberText.Of(ranks[^1].multiplier));
        for (int i = 0; i < Math.Min(m_Items.Length, ranks.Length); i++)
            m_Items[i].Set(ranks[i], i == own ? m_PlayerColor : m_OtherColor, tipShow: i == own && i == 0);
        if (own < m_Items.Length) this.RenewScope().After(c_HighlightDelay, m_Items[own].PlayHighlightVFX);
    }

    protected override void OnStart() => ShowResult();
}
