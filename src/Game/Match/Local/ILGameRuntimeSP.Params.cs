namespace Game;

public partial class ILGameRuntimeSP
{
    /// <summary>The weights of the computer snakes' characters at one moment of a match; the index is the character's id.</summary>
    [Serializable]
    public class AIRatio
    {
        public float time;
        public float[] configs = [];
    }

    /// <summary>How the local server fills an arena and how often it reports.</summary>
    [Serializable]
    public class Params
    {
        public float emptySize = 5;
        public int tryFitCount = 30;
        public uint rankCount = 10;
        public int aiCount = 50;
        /// <summary>How many of the computer snakes begin at the rim.</summary>
        public float aiOutsideRatio = 0.7f;
        public float initialScore = 0.2f;
        public float posSyncInterval = 0.05f;
        public float rankSyncInterval = 1;
        public float minimapSyncInterval = 1;
        public float compensateAIInterval = 0.5f;
        public float compensateKillAndBeanDevouredInfoInterval = 1;
        public float refreshBeanInterval = 5;
        public float frameInterval = 0.01f;
        /// <summary>The same random draws in every match, and a computer steers the player's snake.</summary>
        public bool testing;
        public AIRatio[] aiRatio =
        [
            new() { time = 30, configs = [9, 12, 0, 0, 0, 0, 0, 0, 0, 0] },
            new() { time = 60, configs = [9, 2, 3, 3, 0, 0, 0, 0, 0, 0] },
            new() { time = 120, configs = [9, 2, 2, 3, 3, 0, 0, 0, 0, 0] },
            new() { time = 240, configs = [9, 2, 2, 2, 2, 1.85f, 1.85f, 0.15f, 0.15f, 0] },
            new() { time = 420, configs = [9, 2, 1, 1, 1, 1.75f, 1.75f, 0.25f, 0.25f, 0] },
            new() { time = 600, configs = [9, 1, 3, 3, 3, 7, 7, 1, 1, 0] },
        ];
    }
}
