using GameMessages;

namespace Game;

/// <summary>The page of a custom room with three teams, each in a row of its own.</summary>
public class CustomTeamRoomUI : CustomRoomUI
{
    /// <summary>What holds the seats of each team: blue, red, yellow. It stands inside the team's row.</summary>
    public List<SceneObject> m_LayoutLists = [];

    protected override int LeastPlayers =>
        Math.Max(CustomTeamRoomData.LeastNum, Data.m_RoomInfo.roomType == (int)CustomRoomType.GEM_BATTLE ? Data.m_RoomInfo.minPlayers : 0);

    protected override int TeamOrder => CustomRoomData.Tag2TeamOrder(Data.m_TagSelf);

    protected override int ItemOf(int position) => Data.CheckTag(position);

    protected override IEnumerable<RoomMember> InitializeMembers() => m_LayoutLists.SelectMany((group, team) =>
    {
        List<RoomMember> seats = InitializeList(group, m_MemberTemplate, (CustomRoomData.TagType)team);
        group.Parent!.SetActive(seats.Count > 0);
        return seats;
    });
}
