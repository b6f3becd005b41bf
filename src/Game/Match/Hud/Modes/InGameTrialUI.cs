using GameMessages;

namespace Game;

/// <summary>While a cloth is tried: how far the snake is from the length at which it changes into it.</summary>
public class InGameTrialUI : GameNetBehaviour, IExample
{
    public SceneObject m_ClothTrial;
    public Text m_Length, m_Goal;
    public Image m_Bar;

    static bool TriesCloth => GameRuntimeSP.m_TrialInfo is { clothID: > 0 };

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        if (TriesCloth && InGameSceneSP.Inst is { } scene && PlayerController.Inst?.Slither is { } own)
            Show((int)own.Score, scene.Settings.m_SceneParams.clothChangeScore);
    }

    void IExample.ShowExample() => Show(1200, 3000);

    void Show(int length, int goal)
    {
        m_ClothTrial.SetActive(true);
        (m_Length.Value, m_Goal.Value) = (NumberText.Grouped(Math.Min(length, goal)), NumberText.Grouped(goal));
        m_Bar.FillAmount = Math.Min((float)length / Math.Max(goal, 1), 1);
    }
}
