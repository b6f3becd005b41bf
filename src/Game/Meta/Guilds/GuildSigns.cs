using GameMessages;

namespace Game;

/// <summary>The pictures and words by which guilds, their grades and their jobs are known.</summary>
public static class GuildSigns
{
    public const int MostMembers = 50, Crests = 12;

    /// <summary>In diamonds, for who founds a guild.</summary>
    public const int FoundingPrice = 200;

    /// <summary>A crest that this version doesn't have shows as the first.</summary>
    public static Sprite? Crest(string? icon) => SpriteSource.Inst.FindSprite("UnionIcon_" + icon) ?? SpriteSource.Inst.FindSprite("UnionIcon_0");

    public static Sprite? GradeIcon(int grade) =>
        SpriteSource.Inst.FindSprite(LocalResources.UnionTable.Find(grade)?.Icon ?? LocalResources.UnionTable[0].Icon);
    public static string GradeName(int grade) => LocalResources.UnionTable.Find(grade)?.UnionGradeName ?? "";
    public static string JobName(UnionJob job) => LocalResources.UnionJobTable.Find((int)job)?.Job ?? "";
    public static string Size(UnionPublicInfo guild) => $"{guild.members}/{MostMembers}";

    /// <summary>The few faces that a guild shows of itself.</summary>
    public static void ShowFaces(SceneObject row, HeadItem template, UnionPublicInfo guild) => row.Fill(template, guild.membersInfo, static (head, member) =>
        head.SetInfo(new HeadInfo { roleID = member.playerID, icon = member.icon, curHeadBox = member.headBox, name = "" }));
}
