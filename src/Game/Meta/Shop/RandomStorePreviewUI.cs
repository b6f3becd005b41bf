namespace Game;

/// <summary>The stores' panel that shows a snake wearing a look.</summary>
[Unbuilt]
public class RandomStorePreviewUI : Component
{
    public void PreviewSkins(int skinId) { }
    public void PreviewHangWidget(int hangWidgetID) { }
    public void PreviewOrnamentFromLuckyToyNotice(int ornamentID) { }
}
