namespace Game;

/// <summary>The two faces of the lobby's home: its buttons, and the page of play modes.</summary>
public class StartGameUI : Component
{
    /// <summary>The page of play modes shows as soon as there is one.</summary>
    public static bool isNewPlayer;
    public static VoidCallback? OnStartGameUIShow, OnStartGameUIHide;

    static StartGameUI? s_Inst;
    public static StartGameUI? Inst => s_Inst.IfAlive();

    /// <summary>The page of play modes, and the buttons that it takes the place of.</summary>
    public SceneObject? m_Objects, m_Funs;
    public SceneObject? m_AccountButton;

    /// <summary>State 1 is the look of an event that brings more medals.</summary>
    public UIStateItem? m_StartBtn;
    public SceneObject? m_MedalActivityMultiple;

    public void Show() { }
    public void Hide() { }
    public static void NewPlayerShow() => isNewPlayer = true;
    public void RefreshStartBtnUI() { }

    protected override void OnCreated() => s_Inst = this;
}
