/*
 * Offers named example states of the home page, each with an action that brings the page there
 * through its own handlers or those of m_HomeUI.
 */
namespace Game;

public partial class HomelandUI : IExample
{
    IEnumerable<ExampleState> IExample.States =>
    [
        new("plans", () => m_HomeUI.EnterSelectorMode()),
        new("editing", () =>
        {
            m_HomeUI.EnterSelectorMode();
            m_HomeUI.m_FurnitureSelectorUI.OnExit(HomeUIState.Normal);
            // Needs the room to exist; if no piece has its Row at 4, 4 nothing is clicked.
            HomelandController.Inst!.m_FurnitureList.Find(static piece => piece.Row is { X: 4, Y: 4 })?.OnClicked();
        }),
        new("warehouse", () =>
        {
            m_HomeUI.EnterWareHouseMode();
            m_HomeUI.m_WareHouseFurnitureSelectorUI.OnExit(HomeUIState.Normal);
        }),
        new("homes", () => m_HomeUI.OnSocialShow()),
        new("watch", () => m_HomeUI.OnPreviewClicked()),
        new("neighbour", OnChangeNPC),
        new("visit", OnRandomUserClicked),
    ];
}
