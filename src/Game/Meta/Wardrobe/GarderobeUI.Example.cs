/*
 * Puts the wardrobe into named states for examples. Most of them go through ShowOn, which sets the
 * skin and then enters a tab by JumpToPage, just as the game does. Whatever a tab reads on
 * entering must be set before that call, and what is changed afterwards needs a Redraw.
 */
using GameMessages;

namespace Game;

public partial class GarderobeUI : IExample
{
    IEnumerable<ExampleState> IExample.States =>
    [
        new("for-sale", () => ShowOn(GarderobeTabIndex.Skin, 10704)),
        new("award", () => ShowOn(GarderobeTabIndex.Skin, 10505)),
        new("trial", () =>
        {
            if (UILobby.Current?.CurrentPopup() is { } letter) letter.GoBack();
            LocalPlayerDatabase.RefreshResidenceAwardStatus(static () => LocalPlayerDatabase.RefreshAssetsInfo());
            ShowOn(GarderobeTabIndex.Skin, 11202);
        }, nameof(HttpResponseSettings.ExperienceSkinsTime)),
        new("loners", () => ShowOn(GarderobeTabIndex.Skin, 12207)),
        new("details", m_WardrobeUI.OnClickDetailBtn),
        new("dress", () =>
        {
            m_WardrobeUI.OnClickDressBtn();
            m_WardrobeUI.m_LayoutBox.m_DressPanels.m_Panels[0].Toggle(Adornment.Find(AdornmentType.Pendant, 30012)!);
        }),
        new("pendants", () =>
        {
            ShowOn(GarderobeTabIndex.Pendant, 10103);
            AdornmentStoreUI.m_NowSelectedPendantID = 30012;
            m_AdornmentStoreUI.Redraw();
        }),
        new("ornaments", () => ShowOrnaments(DropItemType.Decoration, 10103)),
        new("wings", () => ShowOrnaments(DropItemType.Wings, 11306)),
        new("evolution", () => ShowOn(GarderobeTabIndex.Evolution, 12612)),
        new("evolution-unowned", () =>
        {
            ShowOn(GarderobeTabIndex.Evolution, 10103);
            m_EvolutionUI.UpdateSkinInfo(12611);
        }),
    ];

    void IExample.ShowExample() => LocalPlayerDatabase.RefreshWardrobeNewObtain();

    void ShowOrnaments(DropItemType kind, int skinID)
    {
        // Set before the tab is entered: with a negative index EnterTab would look for the newest
        // ornament and might change the skin.
        int tab = m_AdornmentStoreUI.m_ForceToTabIndex = OrnamentTabOf(kind);
        ShowOn(GarderobeTabIndex.Ornament, skinID);
        AdornmentStoreUI.Selected(AdornmentStoreUI.OrnamentKinds[tab]) = m_AdornmentStoreUI.Cards[0].itemID;
        m_AdornmentStoreUI.Redraw();
    }

    static void ShowOn(GarderobeTabIndex tab, int skinID)
    {
        // The evolution tab prefers m_ForceJumpToSkin, while the others work on
        // m_NowSelectingSkinID. OnTabChange sets the former back to 0.
        m_NowSelectingSkinID = m_ForceJumpToSkin = skinID;
        JumpToPage(tab, 0);
    }
}
