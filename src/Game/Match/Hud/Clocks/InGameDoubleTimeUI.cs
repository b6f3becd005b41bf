/*
 * Checks the match time once a second and goes through two steps: a single notice ahead, then the
 * lasting sign. The notice is handed to InGameSysInfo in the form of a server message. Once the
 * late time has begun the check cancels itself, so the shout comes once.
 */
using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>Shows that beans count double, or as many times as the mode says, and announces it ahead.</summary>
public class InGameDoubleTimeUI : Component
{
    public SceneObject m_Content, m_DoubleTime;
    public Text m_Factor;
    public Text? m_EffectPrefab;

    /// <summary>Seconds ahead, and the word that announces it.</summary>
    public int m_WarnBeforeDoubleTime = 10, m_OnTimeWordId;

    bool m_Announced;

    /// <summary>
    /// Only a factor of 2 has a word of its own; others are written as a number.
    /// </summary>
    static string Times => GameRuntimeMP.Mode.LateBeans is not 2 and var factor ? StringUtility.FormatToCharNum(factor) : Localization.Double;

    protected override void OnStart()
    {
        m_Content.SetActive(false);
        m_Factor.Value = $"×{GameRuntimeMP.Mode.LateBeans}";
        this.Every(3, 1, CheckDoubleTime);
    }

    void CheckDoubleTime()
    {
        if (GameRuntimeMP.SceneInitialize is not { } arena || InGameScene.Inst is not { } scene) return;
        float elapsed = scene.TimeElapsed;
        if (elapsed >= arena.doubleTimeFromStart)
        {
            m_Content.SetActive(true);
            if (m_EffectPrefab?.Copy(m_DoubleTime) is { } shout)
            {
                shout.Value = StringUtility.Format(Localization.LateTimeBegins, Times);
                shout.Owner.SetActive(true);
            }
            this.Cancel(CheckDoubleTime);
        }
        else if (!m_Announced && arena.doubleTimeFromStart - (int)elapsed - 1 is > 0 and var left && left <= m_WarnBeforeDoubleTime)
        {
            // A slow device may miss the very second.
            m_Announced = true;
            // With a start at 120 and 10 seconds ahead, an elapsed 109.3 gives 120 - 109 - 1 = 10
            // and is announced; from 119 on, left is 0 and nothing is said.
            InGameSysInfo.Inst?.OnRpcSysInfoWords(new RpcSysInfoWords
            {
                wordID = m_OnTimeWordId, paramList = [left.ToString(CultureInfo.InvariantCulture), Times],
            });
        }
    }
}
