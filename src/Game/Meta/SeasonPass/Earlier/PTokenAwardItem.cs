/*
 * Shows one level of the award track and claims what is due on it. SetData stores the level and
 * the press handler, and OnUpdateAwardItem then draws each PTokenAwardCell from the shared player
 * data, again whenever one of three events is raised. A press goes through OnClickDrop to the
 * handler and, if the award is due, on to Receive, which enters the level in the local claim lists
 * and raises the event that redraws the track.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A level on the earlier track: its free award and up to two paid ones. One claim takes all that is due.</summary>
public class PTokenAwardItem : Component
{
    public Text m_LevlelTxt;

    /// <summary>The free one first.</summary>
    public PTokenAwardCell[] m_Cells = [];

    /// <summary>
    /// Null until SetData has run. StateAt relies on it being set, so its callers test the level or
    /// the award first.
    /// </summary>
    PTokenAwardTableInfo? m_ConfigInfo;
    Action<PTokenAwardTableInfo, ItemInfo>? m_OnClickDrop;

    public void SetData(PTokenAwardTableInfo level, Action<PTokenAwardTableInfo, ItemInfo> onClickDrop)
    {
        (m_ConfigInfo, m_OnClickDrop) = (level, onClickDrop);
        OnUpdateAwardItem();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnPlayerInfoChanged, OnUpdateAwardItem);
        this.WhileShown().Listen(ref OnPTokenExpChanged, OnUpdateAwardItem);
        this.WhileShown().Listen(ref OnPTokenRedPointChanged, OnUpdateAwardItem);
        // The column may have missed events while hidden, so it is redrawn on showing. Before
        // SetData this call returns at once.
        OnUpdateAwardItem();
    }

    public void OnUpdateAwardItem()
    {
        if (m_ConfigInfo is not { } level) return;
        // Missing pass data counts as not paid, since null differs from true. The lock is applied
        // only to cells after the first, which holds the free award.
        bool reached = PTokenAwardTableInfo.MyLevel() >= level.Level, locked = MyPTokenInfos?.isPayers != true;
        m_LevlelTxt.Value = StringUtility.Format(Localization.LevelFormat2, level.Level);
        foreach ((int i, PTokenAwardCell cell) in m_Cells.Index())
            cell.SetData(AwardAt(i), StateAt(i), reached, locked && i > 0);
    }

    /// <summary>Claims it when it is due, and else shows it off.</summary>
    public void OnClickDrop(int cell)
    {
        if (AwardAt(cell) is not { } award) return;
        // The preview comes first and happens for any award present; the claim follows only if the
        // state is due and the pass is open.
        m_OnClickDrop?.Invoke(m_ConfigInfo!, award);
        if (StateAt(cell) == AwardClaimable && PTokenIcon.CheckOpen()) Receive(m_ConfigInfo!.Level);
    }

    /// <summary>
    /// Cell 0 is the free award, and cell 2 reads PayAward at index 1. An entry without a positive
    /// item id becomes null, which hides the cell and makes a press on it do nothing.
    /// </summary>
    ItemInfo? AwardAt(int cell) => (cell == 0 ? m_ConfigInfo?.Award : m_ConfigInfo?.PayAward.At(cell - 1)) is { itemID: > 0 } award ? award : null;
    int StateAt(int cell) => cell == 0 ? ReceivedNormalAwardState(m_ConfigInfo!.Level) : ReceivedPayAwardState(m_ConfigInfo!.Level);

    void Receive(int level) => this.WhileShown().Claim(new HttpRequestReceivePToken { level = level }, answer =>
    {
        // Each track is tested by itself, so a level enters only the list in which it was still
        // due and is not entered twice. Both lists must be written before the event below, because
        // its listeners read the states anew.
        if (ReceivedNormalAwardState(level) == AwardClaimable) MyPTokenInfos!.normalRecv = [.. MyPTokenInfos.normalRecv ?? [], level];
        if (ReceivedPayAwardState(level) == AwardClaimable) MyPTokenInfos!.payRecv = [.. MyPTokenInfos.payRecv ?? [], level];
        OnPTokenRedPointChanged.Raise();
        return answer.items;
    });
}

/// <summary>One award of such a level.</summary>
public class PTokenAwardCell : Component
{
    public PTokenAllAwardItem m_Award;

    /// <summary>Numbered as the model does.</summary>
    public enum Reception { Ahead = AwardLocked, Due = AwardClaimable, Taken = AwardReceived }

    public UIState<Reception> m_State;
    public SceneObject m_AshCover, m_DarkImg;

    public void SetData(ItemInfo? award, int state, bool reached, bool locked)
    {
        Owner.SetActive(award != null);
        if (award == null) return;
        m_Award.SetData(award);
        // The cast works only while the members of Reception keep the values of the model's state
        // constants.
        m_State.State = (Reception)state;
        // The two covers exclude each other: a cell locked for want of the pass gets only the dark
        // one, whether the level is reached or not.
        m_AshCover.SetActive(!reached && !locked);
        m_DarkImg.SetActive(locked);
    }
}
