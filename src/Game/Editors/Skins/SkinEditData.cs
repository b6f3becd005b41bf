using Game;
using SkinStoreItemInfo = GameMessages.SkinStoreItemInfo;

namespace SnakeEditor;

// What the skin editor keeps in its file. Pictures are known by their names.

public class SnakeEditorConfig
{
    public List<SnakeConfigData> mData = [];
}

/// <summary>A series of skins.</summary>
public class SnakeConfigData
{
    public string serialsName = "";
    public List<SkinEditInfo> skins = [];

    public SnakeConfigData Copy() => EditorDataManager.Copy(this);

    public SkinEditInfo GenNewSkinEditInfo()
    {
        int id = skins.Count > 0 ? skins[^1].skinID + 1 : 0;
        return SkinEditInfo.New(id, $"皮肤{id}");
    }

    /// <summary>The carousel takes offers.</summary>
    public List<SkinStoreItemInfo> GetStoreList() => [.. skins.Select(static (skin, i) => new SkinStoreItemInfo
    {
        id = i, skinID = skin.skinID, costCoin = 1000 * i, costDiamond = 50 * i, sellStartTimeStamp = -1,
        sellEndTimeStamp = -1, showPriority = i, expiredTime = -1,
    })];
}

public class SkinEditInfo
{
    public int skinID, currentSelectBodyIndex;
    public string skinName = "";
    public HeadParam head = new();

    /// <summary>The first is the one that comes with the skin.</summary>
    public List<BodyEditorInfo> bodys = [];

    public static SkinEditInfo New(int id, string name) => new() { skinID = id, skinName = name, bodys = [BodyEditorInfo.New(1)] };

    public SkinEditInfo Copy()
    {
        SkinEditInfo copy = EditorDataManager.Copy(this);
        copy.currentSelectBodyIndex = 0;
        return copy;
    }

    /// <summary>The rows that the game would have for it, with this body.</summary>
    public SkinInfo GetSkinInfo(int index)
    {
        BodyParam body = bodys[index].body;
        return new SkinInfo
        {
            Id = skinID, Name = skinName, HeadAdapt = head.scale, HeadSpritePath = head.textureName,
            BaseBodyInfo = new BodyInfo
            {
                Name = bodys[index].bodyName, SkinID = skinID, BaseBody = index == 0 ? 1 : 0, AtlasId = body.atlasId,
                PointCountOffset = body.pointCountOffset, DensityInterval = body.densityInterval, BodyScaler = body.scale,
                GlowIndexArray = [1], GlowCountArray = [1], GlowIntensity = 1,
                SkinIndexArray = [.. body.skinNodes.Select(static node => node.index)],
                SkinCountArray = [.. body.skinNodes.Select(static node => node.count)],
                SkinHighArray = EachSegment(static node => node.isHigher), AngularVelocity = EachSegment(static node => node.rotateVelocity),
                FrameNumber = EachSegment(static node => node.frameNumber), FrameInterval = EachSegment(static node => node.frameInterval),
                NeckCount = body.neck.Covers, NeckIndexArray = body.neck.Pictures, NeckCountArray = body.neck.Counts,
                HemCount = body.hem.Covers, HemIndexArray = body.hem.Pictures, HemCountArray = body.hem.Counts,
                TailIndex = body.tail.tailIndex, IsTailHigh = body.tail.isTailHigh, TailAngularVelocity = body.tail.tailAngularVelocity,
                TailSpritePath = body.tail.tailSpriteName, TailAdapt = body.tail.tailAdapt,
            },
        };

        // A snake takes these columns segment by segment, and not entry by entry of the pattern.
        T[] EachSegment<T>(Func<SkinNodeParam, T> value) => [.. body.skinNodes.SelectMany(node => Enumerable.Repeat(value(node), Told.Count(node.count)))];
    }
}

public class HeadParam
{
    public string textureName = "";
    public Vector2 scale = Vector2.One, povit = new(.5f);
}

public class BodyEditorInfo
{
    public string bodyName = "";
    public BodyParam body = new();

    public static BodyEditorInfo New(int number) => new() { bodyName = $"身体{number}", body = BodyParam.GetDefault() };
}

public class BodyParam
{
    public string bodyName = "身体1";
    public int pointCount = 10, atlasId;

    /// <summary>The pattern that repeats along the body.</summary>
    public List<SkinNodeParam> skinNodes = [];
    public float scale = 1, densityInterval = .33f;
    public int pointCountOffset;
    public BodyPart neck = new(), hem = new();
    public TailPart tail = new();

    /// <summary>The highest place in the atlas that it draws from.</summary>
    public int LastPicture => skinNodes.Select(static node => node.index).Concat(neck.Pictures).Concat(hem.Pictures).Append(tail.tailIndex).Max();

    public static BodyParam GetDefault() => new() { skinNodes = [new() { index = 1, count = 1 }, new() { index = 2, count = 2 }] };
}

/// <summary>So many segments in a row with this picture of the atlas.</summary>
public class SkinNodeParam
{
    public int index, count, isHigher;
    public float rotateVelocity;
    public int frameNumber;
    public float frameInterval;

    public SkinNodeParam Copy() => (SkinNodeParam)MemberwiseClone();
}

/// <summary>The segments at one end of a body.</summary>
public class BodyPart
{
    /// <summary>X is a picture of the atlas, Y how many segments in a row have it.</summary>
    public List<Vector2> IdCountList = [];
    public int count;

    public bool IsEmpty => IdCountList.Count == 0;
    public int Covers => IsEmpty ? 0 : count;
    public int[] Pictures => [.. IdCountList.Select(static entry => (int)entry.X)];
    public int[] Counts => [.. IdCountList.Select(static entry => (int)entry.Y)];
}

public class TailPart
{
    /// <summary>The pattern goes on to the last segment.</summary>
    public const int None = -1;

    public string tailSpriteName = "";
    public Vector2 tailAdapt, povit;
    public int tailIndex = None;
    public float tailAngularVelocity;
    public int isTailHigh;
}
