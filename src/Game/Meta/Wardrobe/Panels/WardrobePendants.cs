/*
 * Lists pendants in a padded grid and offers what the selected one allows. The base class fills
 * the cells from ListLooks, keeps the selection and calls ShowSelection after a change;
 * UpdateButtonStatus then picks the buttons, and OnUseClicked decides anew what the main button
 * does. A timer refreshes cells and buttons every second, since a term can end without any news
 * from the player's data.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>All pendants, the player's own first: to wear, renew, sell, or find out where they come from.</summary>
[PerLogin]
public class WardrobePendants : WardrobeDressPanel
{
    const int c_PerRow = 3, c_FewestCells = 9;

    /// <summary>
    /// Static, so it outlasts the panel. SetSkinID puts it to 0 for another skin, and Dress sets it
    /// once the change has gone through.
    /// </summary>
    public static int m_ChangePendantSkinID;

    public SceneObject m_InfoPanel, m_CanRenewBtn, m_OverdueTxt, m_SellBtn;
    public Text m_ItemName, m_PendantSkillDesc;
    public Image m_PendantSkillIcon;
    public UIStateItem m_DexterityState;
    public List<Color> m_SkinNameColorList;
    public HangWidgetUseGuide m_HangWidgetUseGuide1;

    protected override AdornmentType Kind => AdornmentType.Pendant;
    protected override int ChangedSkinID { set => m_ChangePendantSkinID = value; }

    /// <summary>Usable ones, then those to renew, those run out for good, those to be had, and those still to come.</summary>
    public static IEnumerable<Adornment> Sort(IEnumerable<Adornment> pendants) => pendants
        .OrderByDescending(static look => (look.CanUse, IsCanRenewPendant(look.Id, true), IsOverduePendant(look.Id), ThePendantIsOpenUp(look.Id)))
        .ThenBy(static look => look.Priority);

    public override void OnUseClicked()
    {
        if (Selected is not { } look) return;
        // The order matters: a worn pendant comes off before anything else is asked, and putting
        // one on needs the skin to be owned. What can't be used is renewed if possible, and
        // otherwise the ways to get it are shown. During a gift sale whose details aren't loaded
        // yet, they are requested first and the popup waits for the callback.
        if (look.IsWornBy(m_SkinID)) Dress(look, on: false, Localization.CancelSuccess);
        else if (look.CanUse && !IsSkinOwned(m_SkinID)) UILobby.Current?.ShowTips(Localization.NotSkinStr);
        else if (look.CanUse) Dress(look, on: true, Localization.UsingSuccess);
        else if (IsCanRenewPendant(look.Id, true)) CanRenewPendant();
        else if (IsHangWidgetGiftSelling && HangWidgetGiftsInfo == null) RefreshHangWidgetGiftsInfo(this.WhileShown().Guard(() => ShowObtainChanel(look.Id)));
        else ShowObtainChanel(look.Id);
    }

    public override void OnObtainClicked() => ObtainChannelCtrl.ShowObtainChannel((int)ObtainChannelType.Pendant, Selected?.Item);

    public void SellPendant()
    {
        if (Selected is { IsOwned: true } look) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Sell, look.Id, null, null);
    }

    public void CanRenewPendant()
    {
        // OnUseClicked also leads here, so the selection and the renewal are checked again before
        // the dialog opens.
        if (Selected is not { } look || !IsCanRenewPendantShow(look.Id)) return;
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.RenewPendant, look.Id, null, null);
        if (look.TimeLeft < 0) UILobby.Current?.ShowTips(Localization.PendantNeedsNoRenewal);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Every(1, 1, ValidateLocalOwnedPendant);
    }

    protected override void OnWorn() => WardrobeUI.OnUsingPendant.Raise();

    /// <summary>Empty cells fill the last row.</summary>
    protected override List<Adornment?> ListLooks()
    {
        // Pads to at least 9 cells and then to a multiple of 3: 4 pendants give 9 cells, 10 give
        // 12.
        List<Adornment?> looks = [.. Sort(Adornment.For(Kind, m_SkinID))];
        while (looks.Count < c_FewestCells || looks.Count % c_PerRow != 0) looks.Add(null);
        return looks;
    }

    protected override void ShowSelection()
    {
        // Draw has just put the skin's text into m_Desc, which is seen only while nothing is
        // selected. The buttons are updated before the early return, so that they also follow a
        // cleared selection.
        m_InfoPanel.SetActive(Selected != null);
        m_Desc.Owner.SetActive(Selected == null);
        m_HangWidgetUseGuide1.SetActive(Selected == null);
        UpdateButtonStatus();
        if (Selected is not { } look) return;
        // Turns a quality that counts from 1 into an index from 0, kept within the colours: with 5
        // colours, 0 and 1 give 0, and 7 gives 4. The list needs at least one colour, or Clamp
        // throws.
        int quality = Math.Clamp(look.Quality, 1, m_SkinNameColorList.Count) - 1;
        (m_ItemName.Value, m_ItemName.Color) = (look.Name, m_SkinNameColorList[quality]);
        m_DexterityState.State = quality;
        SkillInfo? skill = LocalResources.SkillTable.Find(look.SkillID);
        m_PendantSkillDesc.Value = skill != null ? DropItemUI.OnPaper(skill.DescObtain) : $"{Localization.PendantSkillStr}:{Localization.None}";
        m_PendantSkillIcon.Owner.SetActive(skill != null);
        if (skill != null) m_PendantSkillIcon.Sprite = SpriteSource.Inst.FindSprite(skill.Icon);
    }

    /// <summary>
    /// The group with the package is used only while the gift sale runs and this pendant is part of
    /// it.
    /// </summary>
    static void ShowObtainChanel(int id) => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ObtainChannel,
        IsHangWidgetGiftSelling && ThePendantIsSell(id) ? ObtainChannelType.PendantAndPackage
            : ObtainChannelType.Pendant, null, null, GetPendantDropItem(id)?.Id);

    void UpdateButtonStatus()
    {
        int id = Selected?.Id ?? 0;
        bool usable = Selected?.CanUse == true, worn = Selected?.IsWornBy(m_SkinID) == true, overdue = IsOverduePendant(id);
        bool renewable = IsCanRenewPendantShow(id), wanted = Selected is { IsOwned: false } && ThePendantIsOpenUp(id);
        // Being overdue holds back only the renewal half of this condition, since && binds tighter
        // than ||. A usable pendant that can be renewed gets both the main button and the separate
        // renew button.
        m_UnLoadBtn.SetActive(usable || renewable && !overdue);
        m_CanRenewBtn.SetActive(usable && renewable);
        m_OverdueTxt.SetActive(overdue);
        m_ObtainBtn.SetActive(wanted && !renewable);
        m_SellBtn.SetActive(Selected is { IsOwned: true });
        // The label has to agree with the branch that OnUseClicked will take.
        if (usable) ShowButton(worn ? Localization.UnLoadStr : Localization.Use, takesOff: worn);
        else ShowButton(wanted ? Localization.GetPendant : Localization.Renew, takesOff: false);
    }

    void ValidateLocalOwnedPendant()
    {
        // Redraws the cells in place without listing them anew, so the order and the selection
        // stay until the next UpdateData.
        foreach (DressItem cell in m_Items) cell.UpdateState();
        UpdateButtonStatus();
    }
}
