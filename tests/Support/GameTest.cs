using Engine;
using Game;

namespace Tests;

/// <summary>Base of tests that use the game's templates, texts and tables. Nobody is logged in.</summary>
public abstract class GameTest : EngineTest
{
    protected GameTest()
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        Backend.MatchArena.Read();
        LocalPlayerDatabase.Restart();
        UtcTimeStamp.offset = 0;
        ForgetLastMatch();
    }

    public override void Dispose()
    {
        LocalPlayerDatabase.Restart();
        ForgetLastMatch();
        base.Dispose();
    }

    /// <summary>Goes on to a moment of the servers' time.</summary>
    protected static void TurnClockTo(int time) => Date = Clock.Utc().AddSeconds(time - UtcTimeStamp.Now);

    protected static void PassMidnight() => TurnClockTo(UtcTimeStamp.NextDayTimeStampUnix);

    /// <summary>The lobby returns to the page of the mode that was played last, also in a test of another kind.</summary>
    static void ForgetLastMatch()
    {
        (GameRuntimeMP.SceneInitialize, GameRuntimeMP.ResponseStartGame) = (null, null);
        GameRuntimeMP.ComeBackCustomRoom = GameRuntimeMP.ComeBackTeamBRRoom = false;
        GameRuntimeMP.WitnessMode = GameRuntimeMP.AutoSwitchWitnessOn = false;
        GameRuntimeMP.RemainPageType.Clear();
    }
}
