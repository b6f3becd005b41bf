namespace Game;

/// <summary>Says when the first minute of a jackpot is over, and when the last begins.</summary>
public class InGameJackpotWarningUI : Component
{
    const int c_Passed = 42, c_Left = 43, c_Minute = 60, c_Late = 5;

    protected override void OnStart()
    {
        this.Every(1, 1, CheckOneMinWarning);
        this.Every(1, 1, CheckLastMinWarning);
    }

    void CheckOneMinWarning() => Tell(c_Passed, InGameScene.Inst?.TimeElapsed - c_Minute, CheckOneMinWarning);
    void CheckLastMinWarning() => Tell(c_Left, c_Minute - InGameScene.Inst?.TimeLeft, CheckLastMinWarning);

    /// <summary>Who comes back to the match long after the moment hears nothing of it.</summary>
    void Tell(int wordID, float? late, Action check)
    {
        if (late is not >= 0) return;
        this.Cancel(check);
        if (late < c_Late) InGameSysInfo.Inst?.DoLocalSysInfoWords(wordID, paramList: ["1"]);
    }
}
