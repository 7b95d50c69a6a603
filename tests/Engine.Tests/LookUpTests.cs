namespace Vantor.Engine.Tests;

/// <summary>A house with a hidden cellar; each room has a lamp, and the cellar's is of another kind.</summary>
public class LookUpTests
{
    interface ILamp;
    class Lamp : Component, ILamp;
    sealed class Torch : Lamp;

    readonly SceneObject house;

    public LookUpTests()
    {
        Runtime.Start(headless: true);
        house = new SceneObject("house 1")
        {
            Parts =
            {
                Room("hall", Room("closet")),
                new SceneObject("cellar") { ActiveSelf = false, Tag = "dark", Parts = { new Torch(), new SceneObject("box") { Tag = "dark" } } },
                Room("attic"),
            },
        };
        Scenes.Add(house);
        Scenes.Add(Room("shed"));
    }

    static SceneObject Room(string name, params SceneObject[] inner) => new(name) { Tag = "room", Parts = { new Lamp(), inner } };

    static string Names<T>(IEnumerable<T> found) =>
        string.Join(' ', found.Select(one => one is SceneObject place ? place.Name : (one as Component)?.Object.Name));

    [Fact]
    public void Components_are_found_by_class_base_class_and_interface()
    {
        Assert.Equal("hall closet attic", Names(house.AllBelow<Lamp>()));
        Assert.Equal("hall closet cellar attic", Names(house.AllBelow<ILamp>(inactiveToo: true)));
        Assert.Null(house.GetBelow<Torch>());
        Assert.Equal("cellar", house.GetBelow<Torch>(inactiveToo: true)?.Object.Name);
        Assert.Equal("hall closet attic shed", Names(Scenes.All<ILamp>()));
        Assert.Equal("hall closet cellar attic shed", Names(Scenes.All<Lamp>(inactiveToo: true)));
        Assert.Null(Scenes.First<Torch>());
    }

    [Fact]
    public void Below_a_hidden_object_activity_counts_from_there()
    {
        var cellar = house.Child("cellar");
        Assert.NotNull(cellar?.GetBelow<Torch>());
        Assert.Same(cellar.Get<Torch>(), cellar.Child("box")?.GetAbove<ILamp>());
    }

    [Fact]
    public void A_whole_house_moves_to_another_layer()
    {
        house.SetLayerBelow(Layers.World);
        Assert.All(house.AllBelow<ILamp>(inactiveToo: true), lamp => Assert.Equal(Layers.World, ((Component)lamp).Object.Layer));
        Assert.Equal((Layers.World, Layers.Default), (house.Layer, Scenes.Root("shed")?.Layer));
    }

    [Fact]
    public void Objects_are_found_by_path_name_and_tag()
    {
        Assert.Equal("closet", house.Child("hall/closet")?.Name);
        Assert.Null(house.Child("closet"));
        Assert.Equal("box", house.Find("box")?.Name);
        Assert.Equal("hall closet attic shed", Names(Scenes.WithTag("room")));
        Assert.Empty(Scenes.WithTag("dark"));
        Assert.Same(house, Scenes.Root("house"));
        house.ActiveSelf = false;
        Assert.Null(Scenes.Root("house"));
    }
}
