/*
 * Lists the looks of one skin and lets the player wear, take off or obtain the selected one.
 * Subclasses supply the kind and the channel; the base class keeps the selection and calls
 * ShowSelection, which picks one button for it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Looks that were made for one skin, and stay for good.</summary>
public abstract class WardrobeSkinLooks : WardrobeDressPanel
{
    public SceneObject m_NotOrnamentDesc, m_GrayBtn;

    /// <summary>Wings and tail pipes come from the skin's evolution, so they need the skin.</summary>
    bool Evolves => Kind != AdornmentType.Decoration;

    protected abstract ObtainChannelType Channel { get; }

    public override void OnUseClicked()
    {
        // One button does both: it asks for the opposite of what is worn now.
        if (Selected is { } look) Dress(look, !look.IsWornBy(m_SkinID), Localization.ChangeSuccess);
    }

    public override void OnObtainClicked()
    {
        if (Evolves) EvolutionUI.SetShowSkinID(m_SkinID);
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ObtainChannel, Channel, null, null, Selected?.Item.Id);
    }

    public void OnClickGrayBtn() => UILobby.Current?.ShowTips(IsSkinOwned(m_SkinID) ? Localization.NotDressStr : Localization.NotSkinStr);

    protected override List<Adornment?> ListLooks() =>
        [.. Adornment.For(Kind, m_SkinID).OrderBy(static look => look.Priority).ThenByDescending(static look => look.Id)];

    protected override void ShowSelection()
    {
        bool hasSkin = IsSkinOwned(m_SkinID), worn = Selected?.IsWornBy(m_SkinID) == true;
        m_NotOrnamentDesc.SetActive(m_Items.Count == 0);
        // For a skin that isn't owned, an unowned ornament can still be obtained, but wings get
        // the grey button. That one reads the other two buttons' state, so it must be set last.
        m_ObtainBtn.SetActive(Selected is { IsOwned: false } && (hasSkin || !Evolves));
        m_UnLoadBtn.SetActive(Selected is { IsOwned: true } && hasSkin);
        m_GrayBtn.SetActive(Selected != null && !m_ObtainBtn.ActiveSelf && !m_UnLoadBtn.ActiveSelf);
        ShowButton(worn ? Localization.UnLoadStr : Localization.Use, takesOff: worn);
        // Replaces the skin's text that Draw has just set, but only while something is tried on.
        if (Evolves && Selected != null && WardrobePreviewSkinRelation != null) m_Desc.Value = Selected.Desc;
    }
}
