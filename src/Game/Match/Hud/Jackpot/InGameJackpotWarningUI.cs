namespace Game;

/// <summary>Says when the first minute of a jackpot is over, and when the last begins.</summary>
public class InGameJackpotWarningUI : Component
{
    const int c_Passed = 42, c_Left = 43, c_Minute = 60;

    protected override void OnStart()
    {
        this.Every(1, 1, CheckOneMinWarning);
        this.Every(1, 1, CheckLastMinWarning);
    }

    void CheckOneMinWarning()
    {
        if (GameRuntimeMP.SceneInitialize?.timeTotal - InGameScene.Inst?.TimeLeft >= c_Minute) Tell(c_Passed, CheckOneMinWarning);
    }

    void CheckLastMinWarning()
    {
        if (InGameScene.Inst?.TimeLeft <= c_Minute) Tell(c_Left, CheckLastMinWarning);
    }

    void Tell(int wordID, Action check)
    {
        this.Cancel(check);
        InGameSysInfo.Inst?.DoLocalSysInfoWords(wordID, paramList: ["1"]);
    }
}
