using Game;

namespace LightUI;

/// <summary>Has the button on its object open a page or popup, whose binder gets <see cref="Args"/>.</summary>
public class UILinkButton : Component
{
    public UILobbyElement m_UI;

    CommonDataCollection? m_Args;

    public CommonDataCollection Args { get => m_Args ??= new(); set => m_Args = value; }

    public void OnClick() => UILobby.Current?.ShowUI(m_UI, Args);

    protected override void OnCreated() => Owner.Get<Button>()?.Clicked.Add(OnClick);
}
