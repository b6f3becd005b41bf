namespace Game;

// The short rows that the config maker reads. Their times are texts: "0", "-1" or a date.

/// <summary>A skin with its base body, its offers and its piece.</summary>
public class Skins_Info : SkinInfo
{
    public int BId, Priority, AtlasId;
    public string AtlasName = "";
    public int[] SkinIndexArray = [], SkinCountArray = [], SkinHighArray = [], FrameNumber = [], LastSkinIndexArray = [];
    public float[] AngularVelocity = [], FrameInterval = [];
    public int TailIndex, IsTailHigh, ShadowIndex, PointCountOffset, AccelarateFXId, Tailpipe, OpenTime;
    public float WingOffest, TailAngularVelocity, DensityInterval, BodyScaler, GlowScaler, GlowIntensity, TailAdaptX, TailAdaptY;
    public int[] GlowIndexArray = [], GlowCountArray = [], ObtainChannel = [];
    public int NeckCount, LastBodyCount, HemCount;
    public int[] NeckIndexArray = [], NeckCountArray = [], LastBodyIndexArray = [], LastBodyCountArray = [], HemIndexArray = [], HemCountArray = [];
    public string TailSpritePath = "";
    public Vector2 TailAdapt = Vector2.One, TailpipeOffset;

    public string startTimeStamp = "", endTimeStamp = "", getType = "";
    public int pos, expiredTime, needPieces, canUseAll, givePieces, remainingTimes;

    /// <summary>The name of its family.</summary>
    public string Rname = "";
    public int ItemEffectID, PId, InRshop;
    public string PIcon = "", RStartTimeStamp = "", REndTimeStamp = "";
}

public class Bodys_Info : BodyInfo
{
    public new string OpenTime = "";

    /// <summary>The item's picture, and the name of the skin.</summary>
    public string Icon = "", Sname = "";

    public Bodys_Info() => SkinHighArray = [0];
}

public class Decoration_Info : DecorationInfo
{
    public new string OpenTime = "";
    public string RStartTimeStamp = "", REndTimeStamp = "", Icon = "", Sname = "";
    public int InRshop, Quality;
}

public class HangWidget_Info : HangWidgetInfo
{
    public new string StartTimeStamp = "", EndTimeStamp = "";

    /// <summary>Some tables have these two; the random shop sells a pendant for as long as it is there itself.</summary>
    public string RStartTimeStamp = "", REndTimeStamp = "";
    public int InRshop;

    public HangWidget_Info() => (RopeCountArray, RopeWidth, DensityInterval) = ([0], .1f, 1.3f);
}

public class HeadBox_Info : HeadBoxTableInfo
{
    public new string StartTimeStamp = "", OutOfPrintTime = "";
    public string Frame = "", Tips = "";
}

public class Bubble_Info : BubbleBoxInfo
{
    public new string startTimeStamp = "";
    public string Frame = "", Tips = "";
}

public class HeadIcon_Info : HeadIconInfo
{
    public new string OpenTime = "", DownTime = "";
}

/// <summary>A lot of the random shop, for servers that keep those in a table.</summary>
public class rshop_item_Info : IdBased
{
    public int id, type;
    public DropItemType item_type;
    public int item_id, owned_max, privilege, buy_times, weight, weight2, price_type;
    public float[] price = [];
    public int[] price_rate = [];
    public string count = "", count_weight = "";
    public int start_time, end_time;
    public string rName = "";
}
