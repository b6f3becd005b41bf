using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>Shows that everything counts double, and announces it ahead.</summary>
public class InGameDoubleTimeUI : Component
{
    public SceneObject m_Content, m_DoubleTime;
    public SceneObject? m_EffectPrefab;

    /// <summary>Seconds ahead, and the word that announces it.</summary>
    public int m_WarnBeforeDoubleTime = 10, m_OnTimeWordId;

    bool m_Announced;

    protected override void OnStart()
    {
        m_Content.SetActive(false);
        this.Every(3, 1, CheckDoubleTime);
    }

    void CheckDoubleTime()
    {
        if (GameRuntimeMP.SceneInitialize is not { } arena || InGameScene.Inst is not { } scene) return;
        float elapsed = arena.timeTotal - scene.TimeLeft;
        if (elapsed >= arena.doubleTimeFromStart)
        {
            m_Content.SetActive(true);
            m_EffectPrefab?.Copy(m_DoubleTime).SetActive(true);
            this.Cancel(CheckDoubleTime);
        }
        else if (!m_Announced && arena.doubleTimeFromStart - (int)elapsed - 1 is > 0 and var left && left <= m_WarnBeforeDoubleTime)
        {
            // A slow device may miss the very second.
            m_Announced = true;
            InGameSysInfo.Inst?.OnRpcSysInfoWords(new RpcSysInfoWords
            {
                wordID = m_OnTimeWordId, paramList = [left.ToString(CultureInfo.InvariantCulture)],
            });
        }
    }
}
