/*
 * Extends the base cell with a countdown, a mark for pendants that aren't open yet and a state for
 * the term. WardrobePendants calls UpdateState every second while it is shown, which keeps the
 * countdown moving.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A pendant's cell, with the time that it has left.</summary>
public class PendantsItem : DressItem
{
    public enum Term { Plain, Overdue, Renewable, Running }

    public UIState<Term> m_TextStateItem;
    public Text m_TimerTxt;
    public SceneObject m_UpcomingIcon;

    public override void OnClickItem()
    {
        m_NewIcon.SetActive(false);
        if (Look is not { } look) return;
        if (look.IsUnseen) look.MarkSeen();
        // A pendant that is neither owned nor open can't be selected; it only gives a tip.
        if (look.IsOwned || ThePendantIsOpenUp(look.Id)) base.OnClickItem();
        else UILobby.Current?.ShowTips(Localization.PendantNotOpenUp);
    }

    public override void UpdateState()
    {
        base.UpdateState();
        int left = Look?.TimeLeft ?? 0;
        m_UpcomingIcon.SetActive(Look is { IsOwned: false } && !ThePendantIsOpenUp(Look.Id));
        m_TimerTxt.Value = left > 0 ? UITimeText.GetFormatTimeShort2(left, false) : "";
        // For an owned pendant, a negative time is Plain, 60 is Running, and 0 is Renewable or
        // Overdue.
        if (Look is not { IsOwned: true } || left < 0) m_TextStateItem.State = Term.Plain;
        else if (left > 0) m_TextStateItem.State = Term.Running;
        else m_TextStateItem.State = IsCanRenewPendant(Look.Id, true) ? Term.Renewable : Term.Overdue;
    }

    /// <summary>A new pendant keeps its mark until it is pressed.</summary>
    protected override void OnShown() { }
}
