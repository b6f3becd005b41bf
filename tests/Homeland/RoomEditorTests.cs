/*
 * Furnishes a small room and edits it as a player would, then compares Layout, the pieces as
 * sorted texts, with what should stand there. EnterWith only shows the room, while EditWith also
 * opens the editor, which picking up, dragging and undoing need. Positions are cells of a grid,
 * one for the floor and one for each wall, with z as the height above the floor. Undo walks back
 * over finished steps one at a time, so several tests keep earlier layouts to compare with.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class RoomEditorTests : RoomTest
{
    [Fact]
    public void Pieces_stand_on_free_ground_or_on_one_top()
    {
        // The tables stand side by side at x 4 and x 8. A plant at 5,5 has one top under it and
        // lands at height 2; at 7,5 it would bridge both tables and at 3,3 hang over the edge, so
        // both are refused. A chair at 23,23 is pulled back to 22,22, inside the room. Rugs share
        // the floor with what stands on them.
        EnterWith(Piece(Table, 4, 4), Piece(Table, 8, 4), Piece(Bed, 14, 0), Piece(Rug, 4, 12), Piece(Clock4x3, 2, 2));
        (int Id, int X, int Y, Vector3? Lands, HomelandGridStatus Last)[] cases =
        [
            (Chair, 0, 0, new(0, 0, 0), HomelandGridStatus.Green),
            (Chair, 23, 23, new(22, 22, 0), HomelandGridStatus.Green),
            (Chair, 5, 13, new(5, 13, 0), HomelandGridStatus.Green),
            (Chair, 3, 3, null, HomelandGridStatus.LwrRed),
            (Chair, 5, 5, null, HomelandGridStatus.LwrRed),
            (Plant, 5, 5, new(5, 5, 2), HomelandGridStatus.Blue),
            (Plant, 7, 5, null, HomelandGridStatus.Red),
            (Plant, 3, 3, null, HomelandGridStatus.Red),
            (Plant, 15, 1, null, HomelandGridStatus.Red),
            (Rug, 4, 3, new(4, 3, 0), HomelandGridStatus.Green),
            (Clock4x3, 6, 2, new(6, 2, 0), HomelandGridStatus.Green),
            (Clock4x3, 0, 0, null, HomelandGridStatus.Red),
        ];
        Assert.All(cases, each =>
        {
            HomelandGridManager grid = each.Id == Clock4x3 ? Room.m_LeftWallGridManager : Room.m_FloorGridManager;
            HomelandFurnitureItemInfo piece = Piece(each.Id, each.X, each.Y);
            // The landing counts only if the piece fits. The colour of the last cell shown is
            // compared in either case, since a refusal has to be visible too.
            bool fits = grid.AreaCanSet(piece.m_Position, piece.LowestPosition, out Vector3 landing, true, piece.m_TableInfo!);
            Assert.Equal((each.Lands, each.Last), (fits ? landing : null, grid.m_GridLayout.m_Shown[^1].m_GridStatus));
        });
    }

    [Fact]
    public void A_stack_is_built_moved_flipped_removed_and_each_step_taken_back()
    {
        EditWith(Piece(Table, 4, 4), Piece(Plant, 14, 8));
        // Holds the layout before each step that counts, so that undoing can be checked against it
        // backwards.
        List<string[]> past = [Layout];
        PickUp(Plant);
        MoveTo(6, 4, 2);
        Press("PutButton");
        Assert.Equal([At(Table, 4, 4), At(Plant, 6, 4, 2)], Layout);
        past.Add(Layout);

        Room.SelectFurniture(Placed(Table));
        Wait(.3);
        MoveTo(10, 12);
        Press("InverseButton");
        Press("PutButton");
        // The plant stood 2 cells along x from the table's corner (6 - 4). Flipping the table
        // turns that into 2 along y, hence 12 + 2 = 14, and mirrors the plant as well.
        Assert.Equal([At(Table, 10, 12, 0, true), At(Plant, 10, 14, 2, true)], Layout);
        Assert.True(Vector3.Distance(Room.m_FloorGridManager.GetGridWorldPosition(Placed(Plant).m_Info), Placed(Plant).Owner.Position) < .1f);
        past.Add(Layout);

        // Putting it down where it was is no step.
        Room.SelectFurniture(Placed(Table));
        Press("PutButton");
        Room.SelectFurniture(Placed(Table));
        Press("CancelButton");
        // CancelButton takes the table out of the room together with the plant on it.
        Assert.Empty(Layout);

        // Three undos for removing, moving and the first putting down. Had setting the table down
        // unmoved counted as a step, the layouts would be off by one.
        foreach (string[] before in Enumerable.Reverse(past))
        {
            Press("Undo");
            Assert.Equal(before, Layout);
        }
        Press("Undo");
        Assert.Equal(Localization.HomelandRevokeOperationEnd, Tip);
    }

    [Fact]
    public void After_editing_the_whole_room_is_in_view_again()
    {
        EnterWith(Piece(Bed, 0, 0), Piece(Table, 20, 20));
        Vector2 whole = Room.m_HomelandAreaTransform.AnchoredPosition;
        Press("Decorate");
        Wait(.5);
        PickUp(Table);
        // Zooming in on a piece in the far corner spoils the view, so that saving has something to
        // restore.
        Room.OnWheel(3);
        Press("Save");
        Wait(.5);
        Assert.Equal(RoomSize.Of(HomelandAreaSize.Small)!.Zoom, Room.Zoom);
        Assert.Equal(0, Vector2.Distance(whole, Room.m_HomelandAreaTransform.AnchoredPosition), .1f);
    }

    [Fact]
    public void The_room_makes_way_for_the_list_of_homes_and_comes_back()
    {
        EnterWith(Piece(Bed, 0, 0));
        Press("Neighbours");
        Wait(1);
        Assert.True(Room.m_HomelandAreaTransform.AnchoredPosition.X < -100, $"{Room.m_HomelandAreaTransform.AnchoredPosition}");
        Type(Key.Escape);
        Wait(1);
        Assert.Equal(0, Room.m_HomelandAreaTransform.AnchoredPosition.X, .1f);
    }

    [Fact]
    public void A_piece_glides_back_from_where_it_may_not_stand_and_nothing_happens_while_it_is_held()
    {
        EditWith(Piece(Bed, 0, 0), Piece(Chair, 12, 12));
        PickUp(Chair);
        MoveTo(8, 12);
        DragTo(Room.m_FloorGridManager, 1, 1);
        // While the piece is held the room cannot settle, and the undo that follows must be
        // ignored. Both work again after letting go.
        Assert.False(Room.Settle());
        Room.RevokeOperation();
        LetGo();
        Assert.True(Room.Settle());
        Assert.Equal(2, Layout.Length);
        HomelandFurnitureItemInfo chair = Placed(Chair).m_Info;
        // The bed covers x 0 to 4 and y 0 to 6, so the chair, dropped at 1,1, must have come to
        // rest beyond it on at least one axis.
        Assert.True(chair.m_PosX >= 5 || chair.m_PosY >= 7, At(Chair, chair.m_PosX, chair.m_PosY));

        Room.RevokeOperation();
        Wait(.8);
        PickUp(Chair);
        MoveTo(16, 4);
        Press("InverseButton");
        // Takes back the move and the flip together, so the chair is put down at 12,12 without a
        // star.
        Press("ReturnButton");
        Wait(.4);
        Press("PutButton");
        Assert.Equal([At(Bed, 0, 0), At(Chair, 12, 12)], Layout);
    }

    [Fact]
    public void What_is_dragged_round_the_corner_hangs_on_the_other_wall()
    {
        EditWith(Piece(Clock4x3, 12, 3));
        PickUp(Clock4x3);
        DragTo(Room.m_RightWallGridManager, 9, 2);
        LetGo();
        Assert.True(Room.Settle());
        // The star is expected because a piece on the right wall counts as mirrored. The cell it
        // left on the other wall must be free again.
        Assert.Equal([At(Clock4x3, 9, 2, 0, true)], Layout);
        Assert.Null(Room.m_LeftWallGridManager.m_GridLayout.GetCustomGridItem(12, 3)!.GetTopestFurniture());
    }

    [Fact]
    public void Clearing_a_wallpaper_and_a_plan_are_taken_back()
    {
        EditWith(Piece(Table, 4, 4), Piece(Plant, 5, 5, 2));
        string[] before = Layout;
        Home.TryAddFurniture(SweetWall);
        Press("Clear");
        // Clearing a room that is already empty is no step: the three undos below take back the
        // plan, one clearing and the wallpaper.
        Press("Clear");
        Press(Home.m_FurnitureSelectorUI.Owner.GetBelow<FurnitureSelectorItemTemplate>()!.Owner);
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal(HomelandManager.GetRecommendItemList(1, HomelandAreaSize.Small, false).Count, Room.m_FurnitureInfoList.Count);

        Press("Undo");
        Assert.Empty(Layout);
        Press("Undo");
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal(before, Layout);
        Assert.Equal(1, Room.FurnitureSettingCount(SweetWall));
        Press("Undo");
        Assert.Equal((0, 1), (Room.FurnitureSettingCount(SweetWall), Room.FurnitureSettingCount(HomelandController.m_DefaultWallItemID)));
    }

    [Fact]
    public void A_spoiled_layout_shows_the_rest()
    {
        HomelandFurnitureItemInfo old = Piece(Rug, 3, 4);
        // Marks the position as one in the older, coarser grid, which is doubled on loading: 3,4
        // becomes 6,8.
        old.isNewPos = false;
        EnterWith(Piece(Plant, 5, 5, 2), Piece(7, 1, 1), Piece(Bed, int.MaxValue, -5), Piece(Table, 4, 4), Piece(Chair, 6, 6), Piece(Chair, 12, 12, 3), old);
        // ID 7 is dropped, the bed is pushed inside to 19,0, and the chair hanging at height 3
        // comes down to the floor. The order is that of texts, so "12,12" comes before "6,6".
        Assert.Equal([At(Bed, 19, 0), At(Table, 4, 4), At(Chair, 12, 12), At(Chair, 6, 6), At(Plant, 5, 5, 2), At(Rug, 6, 8)], Layout);
    }

    [Fact]
    public void Pieces_cover_those_behind_them_in_any_order_of_arrival()
    {
        EnterWith();
        List<HomelandFurnitureItemInfo> plan = HomelandManager.GetRecommendItemList(1, HomelandAreaSize.Max, false);
        // The plan is handed over backwards, so a correct drawing order cannot simply be the order
        // of arrival.
        HomelandController.SetInfo(new(null!, HomelandAreaSize.Max, [.. Enumerable.Reverse(plan)], []), LocalDataCenter.MyRoleID, false);
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal(plan.Count, Room.m_FurnitureInfoList.Count);
        HomelandFurnitureItemInfo[] drawn = [.. Room.m_FloorFurnitureManager.Owner.Children.Select(static child => child.Get<HomelandFurnitureItem>()!.m_Info)];
        // Carpets must be drawn before all else: once the leading ones are skipped, none may turn
        // up among the rest.
        HomelandFurnitureItemInfo[] standing = [.. drawn.SkipWhile(static piece => piece.m_TableInfo!.Type == FurnitureType.Carpet)];
        Assert.All(standing, static piece => Assert.NotEqual(FurnitureType.Carpet, piece.m_TableInfo!.Type));
        // Later children are drawn over earlier ones. None of them may therefore begin, on both
        // axes at once, at or before the LowestPosition of an earlier piece.
        foreach ((int i, HomelandFurnitureItemInfo back) in standing.Index())
            Assert.DoesNotContain(standing.Skip(i + 1), front => back.LowestPosition.X >= front.m_PosX && back.LowestPosition.Y >= front.m_PosY);
    }

    [Fact]
    public void Wheel_and_fingers_zoom_within_limits()
    {
        EnterWith();
        Point(Room.m_FloorSprite.Owner);
        for (int notch = 0; notch < 12; notch++)
        {
            Device.Input.Wheel = 1;
            Step();
        }
        Device.Input.Wheel = 0;
        // The zoom has stopped at its upper limit after the twelve notches.
        Assert.Equal((1.5f, 2500), (Room.Zoom, Room.GetSizeX()));

        foreach (float apart in (float[])[500, 300])
        {
            // Old touches are replaced without a step in between, so the same two fingers seem to
            // close from 500 to 300 apart instead of being lifted.
            Device.Input.Touches.Clear();
            Device.Input.Touches.AddRange([(0, new(700, 500)), (1, new(700 + apart, 500))]);
            Step(2);
        }
        Device.Input.Touches.Clear();
        Step(2);
        Assert.Equal(1.2f, Room.Zoom, 3);
        Assert.True(Room.m_ScrollRect.Enabled && !Room.m_Mask.ActiveSelf);
    }
}
