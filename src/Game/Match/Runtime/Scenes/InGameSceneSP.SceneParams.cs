namespace Game;

public partial class InGameSceneSP
{
    /// <summary>How computer snakes join: ever new ones, or a fixed company whose dead come back.</summary>
    public enum AICreateType { New, Rebirh }

    /// <summary>Everything that tunes an offline arena.</summary>
    [Serializable]
    public class SceneParams : Zavur_Uraz.ArenaTuning
    {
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
