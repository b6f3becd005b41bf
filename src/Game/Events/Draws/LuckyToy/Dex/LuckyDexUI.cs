namespace Game;

/// <summary>The catalogue of what a capsule machine holds: skins, ornaments and pendants.</summary>
public class LuckyDexUI : UIEventListener, IExample
{
    public UITabPage m_UITabPage;

    public override void OnEnterUI(int param) => m_UITabPage.SetSelectedTabIndex(0);

    IEnumerable<ExampleState> IExample.States =>
        [new("ornaments", () => m_UITabPage.SetSelectedTabIndex(1)), new("pendants", () => m_UITabPage.SetSelectedTabIndex(2))];
}
