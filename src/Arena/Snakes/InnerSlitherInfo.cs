namespace Zavur_Uraz;

/// <summary>The state of one life of a snake. The snake, the rank list and the history share the one object.</summary>
public sealed class InnerSlitherInfo : IComparable<InnerSlitherInfo>
{
    public uint id;
    /// <summary>Place in the last rank list, from 1; 0 until first ranked.</summary>
    public uint rank;
    public uint skinID;
    public Vector2 head;
    public Vector2 speed;
    public float score;
    public float width;
    public float length;
    public int inTeamNum;
    /// <summary>Kills of this life.</summary>
    public int continueKillCount;
    /// <summary>Kills of all lives of this id, as are the sums below.</summary>
    public int totalKillCount;
    public int accelarating;
    /// <summary>Who ended this life; 0 for nobody or the rim.</summary>
    public uint lastKillerID;
    public float killTotalLength;
    public float beanQueue;

    /// <summary>The highest score first; equal scores by id, since a sort needs one order.</summary>
    public int CompareTo(InnerSlitherInfo? other)
    {
        if (other == null) return -1;
        int byScore = other.score.CompareTo(score);
        return byScore != 0 ? byScore : id.CompareTo(other.id);
    }
}
