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
        new("loners", () => ShowOn(GarderobeTabIndex.Skin, 12206)),
        new("details", m_WardrobeUI.OnClickDetailBtn),
        new("evolution", () => ShowOn(GarderobeTabIndex.Evolution, 12611)),
        new("evolution-unowned", () =>
        {
            ShowOn(GarderobeTabIndex.Evolution, 10103);
            m_EvolutionUI.UpdateSkinInfo(12610);
        }),
    ];

    void IExample.ShowExample() => LocalPlayerDatabase.RefreshWardrobeNewObtain();

    static void ShowOn(GarderobeTabIndex tab, int skinID)
    {
        m_NowSelectingSkinID = m_ForceJumpToSkin = skinID;
        JumpToPage(tab, 0);
    }
}
