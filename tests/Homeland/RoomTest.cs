/*
 * Brings the player into a furnished room and offers the moves of a hand within it. EnterWith
 * writes the pieces into the account first and only then opens the home, which is built from it;
 * EditWith goes on into the editor. There a piece is taken with PickUp, which DragTo relies on,
 * and put into place by DragTo and LetGo, or by MoveTo for both. The pointer and its button are
 * shared by all of these, so a drag lasts until LetGo.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests that play in the homeland's room.</summary>
public abstract class RoomTest : LobbyTest
{
    protected const int Bed = 810101, Table = 810104, Chair = 810106, Plant = 810118, Rug = 810124, Clock4x3 = 812001, SweetWall = 811021;

    protected static HomelandController Room => HomelandController.Inst!;
    protected static HomelandFurnitureShower Shower => Room.m_FurnitureShower;
    protected static HomeUI Home => HomeUI.Inst!;

    /// <summary>The pieces without floor and wallpaper, as "id x,y,z" with a star where they are mirrored.</summary>
    protected static string[] Layout => [.. Room.m_FurnitureList.Select(static piece => piece.m_Info)
        .Select(static piece => At(piece.m_ItemID, piece.m_PosX, piece.m_PosY, piece.m_PosZ, piece.m_Inversed)).Order()];

    /// <summary>
    /// At(Chair, 12, 12) gives "810106 12,12,0", and a star follows if it is mirrored.
    /// </summary>
    protected static string At(int id, int x, int y, int z = 0, bool mirrored = false) => $"{id} {x},{y},{z}{(mirrored ? "*" : "")}";

    /// <summary>
    /// isNewPos is set so that the coordinates are taken as they stand and not converted.
    /// </summary>
    protected static HomelandFurnitureItemInfo Piece(int id, int x, int y, int z = 0, bool mirrored = false, int time = 0) =>
        new() { m_ItemID = id, m_PosX = x, m_PosY = y, m_PosZ = z, m_Inversed = mirrored, m_SetTime = time, isNewPos = true };

    /// <summary>
    /// Fails unless exactly one piece with this ID stands in the room.
    /// </summary>
    protected static HomelandFurnitureItem Placed(int id) => Room.m_FurnitureList.Single(piece => piece.Row.Id == id);

    /// <summary>Comes home to a small room with these pieces.</summary>
    protected void EnterWith(params HomelandFurnitureItemInfo[] pieces)
    {
        EnterLobby();
        ChangeAccount(me => (me.homeSize, me.homeLayout, me.homeGradeAwards) = (HomelandAreaSize.Small, HomelandLayout.Write(pieces),
            [.. Enumerable.Range(1, 20)]));
        ModuleStatusTip.Inst!.RefreshStatus();
        Enter();
    }

    protected void EditWith(params HomelandFurnitureItemInfo[] pieces)
    {
        EnterWith(pieces);
        Press("Decorate");
        Wait(.5);
    }

    protected void Enter()
    {
        Press(nameof(OpenModuleType.Homeland));
        UntilShown(LocalDataCenter.MyRoleID);
    }

    protected void UntilShown(uint owner)
    {
        // The owner is compared as well, since a room still showing another home would be complete
        // too.
        Until("the room is furnished", () => HomelandController.Inst is { IsComplete: true } room && room.ShownRoleID == owner);
        Wait(.6);
    }

    protected void PickUp(int id)
    {
        Press(Placed(id).m_Image.Owner);
        Wait(.3);
        // The drag reads the piece from the shower, so a press that hit something else has to fail
        // here.
        Assert.Equal(id, Shower.m_Item?.Row.Id);
    }

    /// <summary>Drags what was picked up to where such a piece would stand, and still holds it.</summary>
    protected void DragTo(HomelandGridManager grid, int x, int y, int z = 0)
    {
        Canvas canvas = Canvas.Of(Shower.Owner)!;
        Point(Shower.m_Drager.Owner);
        Step();
        Device.Input.Left = true;
        Step();
        // The way is measured from the piece's present place to its goal and added to the pointer,
        // so it does not matter where the piece was gripped. Y is turned round because the mouse
        // counts it in the opposite direction.
        Vector2 way = canvas.SceneToScreen(grid.GetGridWorldPosition(Piece(Shower.m_Item!.Row.Id, x, y, z))) - canvas.SceneToScreen(Shower.Owner.Position);
        Device.Input.Mouse += way with { Y = -way.Y };
        Step(2);
    }

    protected void LetGo()
    {
        Device.Input.Left = false;
        Wait(.4);
    }

    protected void MoveTo(int x, int y, int z = 0)
    {
        DragTo(Room.m_FloorGridManager, x, y, z);
        LetGo();
    }
}
