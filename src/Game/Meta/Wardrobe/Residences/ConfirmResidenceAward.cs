/*
 * Shows an award with the player's progress and lets it be received. ShowConfirmInfo reads the
 * ids, stores the award in m_Info and shows one of three states: ahead, receivable or received.
 * OnReceive then requests the stored award, together with others that come due with a talent.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One award of a family, and how far the player is from it. The confirmation's data is the ids of both, as in "11|1".</summary>
public class ConfirmResidenceAward : Component, IConfirmDialog, IExample
{
    public Image m_Icon, m_Kuang;
    public Text m_AwardName, m_Desc, m_Progress;
    public Image m_ProgressBar;
    public Button m_Button;
    public SceneObject m_Received, m_Ahead;

    ResidenceAwardInfo? m_Info;
    VoidCallback? m_OnSuccess;

    IEnumerable<ExampleState> IExample.States => [new("receivable", () => ShowExample("21|2")), new("received", () => ShowExample("13|1"))];

    public void ShowConfirmInfo(Confirmation info)
    {
        // Data that doesn't consist of two numbers, or names an unknown award, leaves everything
        // as it is.
        if ($"{info.Data}".Split('|') is not [var first, var second] || !int.TryParse(first, out int id) || !int.TryParse(second, out int residence)
            || LocalResources.ResidenceAwardTable.Find(id) is not { } award) return;
        (m_Info, m_OnSuccess) = (award, info.OnSuccess);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(award.AwardIcon);
        m_Kuang.Sprite = SpriteSource.Inst.FindSprite(award.AwardKuang);
        (m_AwardName.Value, m_Desc.Value) = (award.ProSkillName, award.Desc);
        // Capped at the reach, so that equality below means reached: 7 skins for a reach of 5 give
        // "5 / 5" and a full bar.
        int owned = Math.Min(CollectSkinsOwnedOfResidence(residence, null), award.Reach);
        m_Progress.Value = $"{owned} / {award.Reach}";
        // The divisor is at least 1, since a reach of 0 would give no valid fraction.
        m_ProgressBar.FillAmount = (float)owned / Math.Max(award.Reach, 1);
        // Until the award status is loaded, the award counts as ahead and can't be received.
        bool reached = ResidenceAwardStatus != null && owned == award.Reach, received = IsReceiveResidenceAward(id, false);
        m_Button.Owner.SetActive(reached && !received);
        m_Received.SetActive(reached && received);
        m_Ahead.SetActive(!reached);
    }

    public void OnReceive()
    {
        Owner.Get<UIPopup>()?.GoBack();
        if (m_Info == null) return;
        // The award that comes together with a talent would else never be announced.
        int[] ids = m_Info.IsSkill ? GetResidenceFromAward(m_Info.Id)?.Awards.SkipWhile(id => id != m_Info.Id).Skip(1).ToArray() ?? [] : [];
        // Takes awards listed after the talent that aren't received and need no more skins: for a
        // talent at 5, another at 5 is taken and one at 8 is not.
        foreach (int id in ids)
            if (!IsReceiveResidenceAward(id, false) && LocalResources.ResidenceAwardTable.Get(id).Reach <= m_Info.Reach) ReceiveResidenceAward(id);
        // Only the award on show brings the tip and the caller's callback, so both come once.
        ReceiveResidenceAward(m_Info.Id, static () => UILobby.Current?.ShowTips(Localization.ReceiveAward), m_OnSuccess);
    }

    void IExample.ShowExample() => ShowExample("63|6");
    void ShowExample(string ids) =>
        RefreshResidenceAwardStatus(() => ShowConfirmInfo(new(GameMessages.ConfirmType.ConfirmResidenceAward, ids, null, null, null)));
}
