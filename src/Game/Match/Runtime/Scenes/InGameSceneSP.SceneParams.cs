namespace Game;

public partial class InGameSceneSP
{
    /// <summary>How computer snakes join: ever new ones, or a fixed company whose dead come back.</summary>
    public enum AICreateType { New, Rebirh }

    /// <summary>Everything that tunes an offline arena. A field that the arena knows too has its name there.</summary>
    [Serializable]
    public class SceneParams
    {
        public float radius = 50;
        public float physicsTimeStep = 0.05f;
        public float frameStep = 1;
        public float collisionThreshold = 0.8f;
        public float initialBeanSigma = 2;
        public float initialBeanMin = 0.8f;
        public float initialBeanMax = 1.2f;
        public uint initialBeanCount = 1000;
        public float beanRegrowTime;
        public float accelarateScoreInterval = 0.2f;
        public float accelarateScoreLost = 0.1f;
        public float accelarateScoreRatio = 1;
        public float baseScore = 0.2f;
        public float scoreScale = 100;
        public float scoreVisualScale = 0.7f;
        public float devourBase = 0.5f;
        public float devourScale = 1.5f;
        public float devourDegree = 120;
        public float dieScoreBase = 2.5f;
        public float dieScoreCountRatio = 3;
        public float dieScorePercent = 0.6f;
        public float dieScoreRandOffset = 0.6f;
        public float dieScoreVisualScale = 0.7f;
        public int headTestStart = 1;
        public float headTestEndFactor = 0.8f;
        public float linearAccelartion = 10;
        public float linearDeccelartion = 10;
        public float linearSpeedNormal = 3;
        public float linearSpeedFast = 5.3f;
        public int killBeanCount = 10;
        public int killBeanMaxPoint = 30;
        public float killBeanScoreRatio = 0.1f;
        public int compensateBeanCount = 2;
        public float compensateBeanThreshold = 30;
        public float compensateBeanDistance = 4;
        public float compensateBeanRadius = 2;
        public float compensateBeanInterval = 2;
        public float aiAccelarateMinScore = 10;
        public float aiKillMinScore = 30;
        public Curve scoreWidth = new();
        public Curve scoreLength = new();
        /// <summary>Turning speed times width, by width: at the normal speed and at the full boost.</summary>
        public Curve widthRotateNormal = new();
        public Curve widthRotateFast = new();
        public AICreateType m_AICreateType;
        /// <summary>The score from which the player's snake wears its cloth.</summary>
        public int clothChangeScore = 3000;
    }
}
