namespace Game;

/// <summary>The tutorial's panel: a flip book of what to do, a heading, and a line at the bottom that can stay while the player tries it.</summary>
public class GuideTipsUI : Component, IExample
{
    [Serializable]
    public class ListTexture
    {
        public List<Sprite> textures = [];
    }

    const float c_TicksPerSecond = 60;

    public Image m_UiState;
    public Text m_TopUiText;

    /// <summary>The line at the bottom; its parent frames it.</summary>
    public Text m_ButtomUiText;
    public SceneObject m_ContiueButton, m_Content;

    /// <summary>A flip book for each state.</summary>
    public List<ListTexture> m_ListTextures = [];

    /// <summary>For how many sixtieths of a second each picture stays.</summary>
    public int m_TicksPerPicture = 2;

    List<Sprite>? textures;
    double m_Begun;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("eat", () => ShowExample(1, Localization.GuideEat, Localization.GuideEatHow)),
        new("boost", () => ShowExample(2, Localization.GuideBoost, Localization.GuideBoostHow)),
        new("finger", () => ShowExample(4, Localization.GuideSteerFinger, Localization.GuideSteerFingerHow)),
        new("finger-boost", () => ShowExample(5, Localization.GuideBoost, Localization.GuideBoostHow)),
        new("cut", () => ShowExample(3, Localization.GuideCut, Localization.GuideCutHow)),
    ];

    public void SetTips(int state, string topTxt, string buttomTxt)
    {
        m_Content.SetActive(true);
        (textures, m_Begun) = (m_ListTextures.ElementAtOrDefault(state)?.textures, Clock.RealTime);
        (m_TopUiText.Value, m_ButtomUiText.Value) = (topTxt, buttomTxt);
        m_ButtomUiText.Owner.Parent!.SetActive(buttomTxt != "");
        m_ContiueButton.SetActive(false);
        OnFrame();
    }

    public void ShowContiueButton() => m_ContiueButton.SetActive(true);
    public void HideContent() => m_Content.SetActive(false);

    /// <summary>Tells the tutorial's graph of a press.</summary>
    public void Send(string happened) => InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(happened);

    protected override void OnFrame()
    {
        if (textures is { Count: > 0 }) m_UiState.Sprite = textures[(int)((Clock.RealTime - m_Begun) * c_TicksPerSecond) / m_TicksPerPicture % textures.Count];
    }

    void IExample.ShowExample() => ShowExample(0, Localization.GuideSteer, Localization.GuideSteerHow);

    void ShowExample(int state, string top, string bottom)
    {
        SetTips(state, top, bottom);
        ShowContiueButton();
    }
}
