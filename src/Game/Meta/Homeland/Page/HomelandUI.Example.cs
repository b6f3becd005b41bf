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
            HomelandController.Inst!.m_FurnitureList.FindLast(static piece => piece.Row.TopStack && piece.Row.Z > 0)?.OnClicked();
        }),
        new("watch", () => m_HomeUI.OnPreviewClicked()),
        new("neighbour", OnChangeNPC),
        new("visit", OnRandomUserClicked),
    ];
}
