namespace Backend;

/// <summary>What one player does for another. The numbers are rows of the tables of friendly actions and of interactions.</summary>
enum Kindness { Match = 1, Flower, Gift, HomeVisit, Chat, Thanks, Follow, Note, Praise, Piece }
